import { config } from '@/config'
import { defaultSystemInfo } from '@/platform/device'
import type { Claim } from './learnersMajor'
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

const noId = '' as Id | null | undefined

/** What a first start begins with. `kept.ts` lists the fields that later starts get back. */
export function createRootState() {
  return {
    isAuditHide: 1 as number,
    siteType: config.siteType ?? 0,
    themeName: 'blue',
    /** The shop's pages have a theme of their own. */
    theme: 'theme4',

    orgDeptId: noId,
    lockOrgId: noId,
    childOrgId: noId,
    orgInfo: {} as OrgInfo,
    /** The member who invited the learner. Nothing in the app reads it. */
    inviteeId: undefined as Id | undefined,

    userInfo: { userId: '' } as UserInfo,
    deviceRestrict: false,
    examPreview: 0 as Id,

    majorDicts: [] as MajorCategory[],
    favorMajors: [] as FavorMajor[],
    /** See `learnersMajor.ts`. To change it, call `changeMemberMajor`. */
    curMajorId: noId,
    /**
     * The major that was chosen without a sign-in, or before the member's record had come. It stays if
     * the record names none.
     */
    guestMajorId: noId,
    /**
     * The last member's major. It still shows after they sign out, but the next member does not get
     * it.
     */
    formerMajorId: noId,
    /** The learner's choice, while the school does not offer it. */
    missedMajor: null as Claim | null,
    shareMajorId: null as Id | null,
    /** The major of the link that opened the app, until the school has said what it offers. */
    linkedMajorId: null as Id | null,
    curSubjectId: noId,
    adress: '' as Region | '',
    isZk: false,
    isHasZk: false,
    zkMajorData: {} as ZkMajor,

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
    /** The position in seconds to which the next seek of the video player goes. */
    currentTvVolume: 0,
    systemInfo: defaultSystemInfo(),
    share: { title: ' ', imageUrl: '', path: 'views/homes/home/home', orgDeptId: 0 } as Share,

    downloadingArr: [] as DownloadItem[],
    downloadArr: [] as DownloadItem[],
    downloadIdArr: [] as string[],
    downloadCourseArr: [] as { courseId: Id }[],
    isDownloading: false,
    /** The course whose agreement has to be signed. Nothing in the app reads it. */
    agreementCourseId: 0 as Id,
  }
}

export type RootState = ReturnType<typeof createRootState>
