import { withoutSlash } from './util/withoutSlash'

/*
 * The settings of a build. Most of them can come from the environment: see docs/settings.md. Each
 * variable is written out in full, because `import.meta.env` alone would put every `VITE_…`
 * variable of the machine into the script.
 */
const numberOr = <Fallback>(value: string | undefined, fallback: Fallback) =>
  value ? Number(value) : fallback

/** A demo build talks to the demo school on its own address. */
const isDemo = import.meta.env.VITE_DEMO === '1'
const ownAddress = isDemo ? location.origin : undefined

/** The host of the services, and usually also of the app and its web pages. */
const serverUrl =
  withoutSlash(import.meta.env.VITE_SERVER_URL) || ownAddress || 'https://api.tavmo.example'

export const config = {
  /** The school this build belongs to; null for a build that is open to every school. */
  lockOrgId:
    import.meta.env.VITE_LOCK_ORG_ID === 'none'
      ? null
      : numberOr(import.meta.env.VITE_LOCK_ORG_ID, 697),
  serverUrl,
  testServerUrl: withoutSlash(import.meta.env.VITE_TEST_SERVER_URL) || 'https://test.tavmo.example',
  cdnUrl: withoutSlash(import.meta.env.VITE_CDN_URL) || ownAddress || 'https://cdn.tavmo.example',
  h5Url: withoutSlash(import.meta.env.VITE_H5_URL) || serverUrl,
  serverListUrl:
    import.meta.env.VITE_SERVER_LIST_URL ||
    (isDemo ? `${ownAddress}/demo/tavmo.jpg` : 'https://cdn.tavmo.example/tavmo.jpg'),
  /** For `requestMock`, during development. */
  mockUrl: withoutSlash(import.meta.env.VITE_MOCK_URL),
  schoolLogoUrl: import.meta.env.VITE_SCHOOL_LOGO_URL || '',
  siteType: numberOr(import.meta.env.VITE_SITE_TYPE, undefined),
  serverKey: import.meta.env.VITE_SERVER_KEY || 'qelun',
  aesKey: import.meta.env.VITE_AES_KEY || '8052730619402857',
  oauthSecret: import.meta.env.VITE_OAUTH_SECRET || '',
  liveViewerPassword: import.meta.env.VITE_LIVE_PASSWORD || '',
  /** The host of the web page where the other live vendor shows its classes. */
  liveWatchUrl:
    withoutSlash(import.meta.env.VITE_LIVE_WATCH_URL) ||
    (isDemo ? `${ownAddress}/demo` : 'https://live.tavmo.example'),
  /** The video on the player's test page. */
  sampleVideoUrl:
    import.meta.env.VITE_SAMPLE_VIDEO_URL ||
    (isDemo ? `${ownAddress}/demo/videos/sample/SD.mp4` : 'https://cdn.tavmo.example/sample.mp4'),
  /** Guests can try the app with this account while it is in store review. */
  trialAccount: import.meta.env.VITE_TRIAL_ACCOUNT || '',
  trialPassword: import.meta.env.VITE_TRIAL_PASSWORD || '',
  /** Learners of this major can apply for a certificate of their study hours. */
  certificateMajorId: numberOr(import.meta.env.VITE_CERTIFICATE_MAJOR, 222),
  reportBannerUrl: import.meta.env.VITE_REPORT_BANNER_URL || '',
  appName: import.meta.env.VITE_APP_NAME,
  appId: 'APP3B0E9D4',
  packageName: 'com.veldan.learner',
} as const
