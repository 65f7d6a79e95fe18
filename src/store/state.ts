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

/** Fields named as storage keys are restored here; `kept.ts` writes them when they change. */
export function createRootState() {
  return {
    isAuditHide: 1 as number,
    siteType: config.siteType ?? 0,
    themeName: 'blue',

    orgDeptId: getStorage<Id>('orgDeptId') as Id | null | undefined,
    lockOrgId: getStorage<Id>('lockOrgId') as Id | null | undefined,
    childOrgId: getStorage<Id>('childOrgId') as Id | null | undefined,
    orgInfo: {} as OrgInfo,
    inviteeId: undefined as Id | undefined,

    userInfo: restored<UserInfo>('userInfo', { userId: '' }),
    deviceRestrict: false,
    examPreview: 0 as Id,

    majorDicts: restored<MajorCategory[]>('majorDicts', []),
    favorMajors: restored<FavorMajor[]>('favorMajors', []),
    curMajorId: getStorage<Id>('curMajorId') as Id | null | undefined,
    curMajorName: restored('curMajorName', '请选择专业'),
    shareMajorId: null as Id | null,
    curSubjectId: getStorage<Id>('curSubjectId') as Id | null | undefined,
    curSubjectIdInfo: restored<{ curMajorId: Id; curSubjectId: Id }[]>('curSubjectIdInfo', []),
    adress: getStorage<Region>('adress'),
    isZk: restored('isZk', false),
    isHasZk: restored('isHasZk', false),
    zkMajorData: restored<ZkMajor>('zkMajorData', {}),

    recordInfo: {} as RecordInfo | '',
    record: false,

    update: false,
    updateClose: 1,
    isPublicAuth: false,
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
    scene: 1001,

    downloadingArr: restored<DownloadItem[]>('downloadingArr', []),
    downloadArr: restored<DownloadItem[]>('downloadArr', []),
    downloadIdArr: restored<string[]>('downloadIdArr', []),
    downloadCourseArr: restored<{ courseId: Id }[]>('downloadCourseArr', []),
    isDownloading: false,
    agreementCourseId: 0 as Id,

    // Kept for pages and peers that name them; only their setters touch them.
    tabbars,
    loginShow: false,
    loginCallBack: false,
    downloadList: [] as unknown[],
    finishedDownloadList: [] as unknown[],
    menusArr: [] as unknown[],
    theme: 'theme4',
    isExamProduct: false,
    noMatchLeftWindow: true,
    leftActive: '' as unknown,
    deptInfo: {},
    tabIndex: 0,
  }
}

export type RootState = ReturnType<typeof createRootState>

const tabbars = [
  'views/homes/home/home',
  'views_qo/homes/home/home',
  'views/majors/course/majorCourse',
  'views/study/study',
  'views/exam/home/home',
  'views/me/me',
  'views/exam/home/home',
  'views/me/me',
  'views/exam/find/find',
  'views/exam/me/me',
  'pages/index/index',
  'pages/goods_cate/goods_cate',
  'pages/order_addcart/order_addcart',
  'pages/user/index',
]
