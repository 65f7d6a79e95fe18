import { config } from '@/config'
import { defaultSystemInfo } from '@/platform/device'
import { getStorage } from '@/platform/storage'
import { restored } from './kept'
import type {
  CCPlay,
  DownloadItem,
  FavorMajor,
  Id,
  MajorCategory,
  OrgInfo,
  RecordInfo,
  Region,
  Share,
  UserInfo,
  ZkMajor,
} from './types'

const keptId = (key: string): Id | null | undefined => getStorage<Id>(key)

/** Fields named as storage keys are restored here; `kept.ts` writes them when they change. */
export function createRootState() {
  return {
    isAuditHide: 1 as number,
    siteType: config.siteType ?? 0,
    themeName: 'blue',
    /** The shop's pages have a theme of their own. */
    theme: 'theme4',

    orgDeptId: keptId('orgDeptId'),
    lockOrgId: keptId('lockOrgId'),
    childOrgId: keptId('childOrgId'),
    orgInfo: {} as OrgInfo,
    /** Who invited the learner. Nothing in the app reads it. */
    inviteeId: undefined as Id | undefined,

    userInfo: restored<UserInfo>('userInfo', { userId: '' }),
    deviceRestrict: false,
    examPreview: 0 as Id,

    majorDicts: restored<MajorCategory[]>('majorDicts', []),
    favorMajors: restored<FavorMajor[]>('favorMajors', []),
    curMajorId: keptId('curMajorId'),
    /** Chosen by whoever was not signed in. It outlasts their sign-in, if their record names none. */
    guestMajorId: keptId('guestMajorId'),
    /** The last member's. It still shows after their sign-out, and is not the next one's. */
    formerMajorId: keptId('formerMajorId'),
    shareMajorId: null as Id | null,
    /** The major of the link that opened the app, until the school has said what it offers. */
    linkedMajorId: null as Id | null,
    curSubjectId: keptId('curSubjectId'),
    adress: getStorage<Region>('adress'),
    isZk: restored('isZk', false),
    isHasZk: restored('isHasZk', false),
    zkMajorData: restored<ZkMajor>('zkMajorData', {}),

    recordInfo: {} as RecordInfo | '',
    record: false,

    update: false,
    updateClose: 1,
    isNetWork: false,
    loadding: { isLoadding: false, page: '' },

    ccPlay: {
      ccLeaderAppId: '',
      ccLeaderSecret: '',
      ccOrgAppId: '',
      ccOrgSecret: '',
    } as CCPlay,
    /** Position in seconds at which the next seek of the video player goes. */
    currentTvVolume: 0,
    systemInfo: defaultSystemInfo(),
    share: { title: ' ', imageUrl: '', path: 'views/homes/home/home', orgDeptId: 0 } as Share,

    downloadingArr: restored<DownloadItem[]>('downloadingArr', []),
    downloadArr: restored<DownloadItem[]>('downloadArr', []),
    downloadIdArr: restored<string[]>('downloadIdArr', []),
    downloadCourseArr: restored<{ courseId: Id }[]>('downloadCourseArr', []),
    isDownloading: false,
    /** The course whose agreement is to be signed. Nothing in the app reads it. */
    agreementCourseId: 0 as Id,
  }
}

export type RootState = ReturnType<typeof createRootState>
