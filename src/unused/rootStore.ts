/*
 * Fields and setters of the root store that were agreed for this client. Nothing uses them, and
 * nothing reads what they store.
 */
import { reactive, toRefs } from 'vue'
import type { SystemInfo } from '@/platform/device'
import { navigateBack } from '@/platform/pages'
import { setStorage } from '@/platform/storage'
import { restored } from '@/store/kept'
import type { RootState } from '@/store/state'
import type { Id } from '@/store/types'

interface SubjectOfMajor {
  curMajorId: Id
  curSubjectId: Id
}

/**
 * Calling this already changes `app`, since the measures below are written into its `systemInfo`.
 * The other fields live in a separate state, of which only the major's name and the subjects start
 * from storage.
 */
export function unusedInRootStore(app: RootState) {
  const state = reactive({
    curMajorName: restored('curMajorName', '请选择专业'),
    curSubjectIdInfo: restored<SubjectOfMajor[]>('curSubjectIdInfo', []),
    isPublicAuth: false,
    scene: 1001,
    tabbars,
    loginShow: false,
    loginCallBack: false,
    downloadList: [] as unknown[],
    finishedDownloadList: [] as unknown[],
    menusArr: [] as unknown[],
    isExamProduct: false,
    noMatchLeftWindow: true,
    leftActive: '' as unknown,
    deptInfo: {},
    tabIndex: 0,
  })
  Object.assign(app.systemInfo, {
    tel: '',
    headerHeight: 40,
    headerLeft: 7,
    headerMarginTop: 4,
    headerMarginBottom: 4,
  })

  // Spreading the reactive object itself would copy its present values. The refs stay tied to
  // `state`, so the setters' changes reach whoever holds them.
  return {
    ...toRefs(state),

    setCurMajorName(name: string) {
      state.curMajorName = name
      setStorage('curMajorName', name)
    },
    /** Remembers the last chosen subject of each major. */
    setCurSubjectIdInfo(choice: SubjectOfMajor) {
      const known = state.curSubjectIdInfo
      // The loose comparison lets the text '11' match the number 11. A stored empty id is ruled
      // out first, because '' == 0 is true.
      const isOfMajor = ({ curMajorId }: SubjectOfMajor) =>
        curMajorId !== '' && curMajorId == choice.curMajorId
      // Builds a new list in which a known major keeps its place. With 11 and 12 stored, a choice
      // for '11' rewrites the first entry, and one for 13 is added at the end. Entries are copies,
      // so later changes to `choice` do not reach the store.
      state.curSubjectIdInfo = known.some(isOfMajor)
        ? known.map((entry) => (isOfMajor(entry) ? { ...entry, ...choice } : entry))
        : [...known, { ...choice }]
      setStorage('curSubjectIdInfo', state.curSubjectIdInfo)
    },
    setIsPublicAuth(isPublicAuth: boolean) {
      state.isPublicAuth = isPublicAuth
      setStorage('is_public_auth', isPublicAuth)
    },
    setScene: (scene: number) => void (state.scene = scene),
    setMenusArr: (menus: unknown[]) => void (state.menusArr = menus),
    setLeftActive: (active: unknown) => void (state.leftActive = active),
    // Stores the opposite of its argument: true sets `noMatchLeftWindow` to false.
    setMatchLeftWindow: (matches: boolean) => void (state.noMatchLeftWindow = !matches),

    // From here to `setSystemInfo`, the setters write to the root store's own `app` and not to
    // `state`.
    setLockOrgId: (orgDeptId?: Id | null) => void (app.lockOrgId = orgDeptId),
    setIsHasZk: (hasSelfStudy: boolean) => void (app.isHasZk = hasSelfStudy),
    setShareMajorId: (majorId: Id | null) => void (app.shareMajorId = majorId),
    setIsZk: (isSelfStudy: boolean) => void (app.isZk = isSelfStudy),
    setSystemInfo: (fields: Partial<SystemInfo>) => void Object.assign(app.systemInfo, fields),
    // Goes back one page without options, and also when bound straight to a click, whose event has
    // no `delta`.
    toBack: (options?: { delta?: number } | Event) =>
      void navigateBack(options && 'delta' in options ? options.delta : 1),
  }
}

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
