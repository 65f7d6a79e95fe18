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

/**
 * `kept.ts` stores some of these fields when they change. The next start gets them back here, except
 * for `orgInfo`, which the school sends anew.
 */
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
    /** The member who invited the learner. Nothing in the app reads it. */
    inviteeId: undefined as Id | undefined,

    userInfo: restored<UserInfo>('userInfo', { userId: '' }),
    deviceRestrict: false,
    examPreview: 0 as Id,

    majorDicts: restored<MajorCategory[]>('majorDicts', []),
    favorMajors: restored<FavorMajor[]>('favorMajors', []),
    /** See `learnersMajor.ts`. To change it, call `changeMemberMajor`. */
    curMajorId: keptId('curMajorId'),
    /**
     * The major that was chosen without a sign-in. It stays after one, if the member's record names
     * none.
     */
    guestMajorId: keptId('guestMajorId'),
    /**
     * The last member's major. It still shows after they sign out, but the next member does not get
     * it.
     */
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
    /** The position in seconds to which the next seek of the video player goes. */
    currentTvVolume: 0,
    systemInfo: defaultSystemInfo(),
    share: { title: ' ', imageUrl: '', path: 'views/homes/home/home', orgDeptId: 0 } as Share,

    downloadingArr: restored<DownloadItem[]>('downloadingArr', []),
    downloadArr: restored<DownloadItem[]>('downloadArr', []),
    downloadIdArr: restored<string[]>('downloadIdArr', []),
    downloadCourseArr: restored<{ courseId: Id }[]>('downloadCourseArr', []),
    isDownloading: false,
    /** The course whose agreement has to be signed. Nothing in the app reads it. */
    agreementCourseId: 0 as Id,
  }
}

export type RootState = ReturnType<typeof createRootState>
