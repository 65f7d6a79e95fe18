/**
 * What is fixed when a build is made. Every value can be set in the environment (`VITE_…`); the
 * README lists them.
 */
const env = import.meta.env

const numberOr = <Fallback>(value: string | undefined, fallback: Fallback) =>
  value ? Number(value) : fallback

/** A demo build talks to the demo school on its own address. */
const isDemo = env.VITE_DEMO === '1'
const ownAddress = isDemo ? location.origin : undefined

export const config = {
  /** The school this build belongs to; null for a build that is open to every school. */
  lockOrgId: env.VITE_LOCK_ORG_ID === 'none' ? null : numberOr(env.VITE_LOCK_ORG_ID, 697),
  serverUrl: env.VITE_SERVER_URL || ownAddress || 'https://api.tavmo.example',
  testServerUrl: env.VITE_TEST_SERVER_URL || 'https://test.tavmo.example',
  cdnUrl: env.VITE_CDN_URL || ownAddress || 'https://cdn.tavmo.example',
  h5Url: env.VITE_H5_URL || ownAddress || 'https://h5.tavmo.example',
  serverListUrl:
    env.VITE_SERVER_LIST_URL ||
    (isDemo ? `${ownAddress}/demo/tavmo.jpg` : 'https://cdn.tavmo.example/tavmo.jpg'),
  /** For `requestMock`, during development. */
  mockUrl: env.VITE_MOCK_URL || '',
  schoolLogoUrl: env.VITE_SCHOOL_LOGO_URL || '',
  siteType: numberOr(env.VITE_SITE_TYPE, undefined),
  serverKey: env.VITE_SERVER_KEY || 'qelun',
  aesKey: env.VITE_AES_KEY || '8052730619402857',
  oauthSecret: env.VITE_OAUTH_SECRET || '',
  liveViewerPassword: env.VITE_LIVE_PASSWORD || '',
  /** Host of the web page on which the other live vendor shows its classes. */
  liveWatchUrl:
    env.VITE_LIVE_WATCH_URL || (isDemo ? `${ownAddress}/demo` : 'https://live.tavmo.example'),
  /** What the player's test page plays. */
  sampleVideoUrl:
    env.VITE_SAMPLE_VIDEO_URL ||
    (isDemo ? `${ownAddress}/demo/videos/sample/SD.mp4` : 'https://cdn.tavmo.example/sample.mp4'),
  /** The account on which guests may try the app in store review. */
  trialAccount: env.VITE_TRIAL_ACCOUNT || '',
  trialPassword: env.VITE_TRIAL_PASSWORD || '',
  /** The major whose learners may apply for a certificate of their study hours. */
  certificateMajorId: numberOr(env.VITE_CERTIFICATE_MAJOR, 222),
  reportBannerUrl: env.VITE_REPORT_BANNER_URL || '',
  appName: 'Veldan教育',
  appId: 'APP3B0E9D4',
  packageName: 'com.veldan.learner',
  version: '3.5.9',
  versionCode: 359,
} as const
