import { keep, type RootState } from '../state'

/** Mutations that set one field and nothing else. */
export function fieldMutations(state: RootState) {
  const setter =
    <Field extends keyof RootState>(field: Field) =>
    (value: RootState[Field]) => {
      state[field] = value
    }
  const keeper =
    <Field extends keyof RootState>(field: Field) =>
    (value?: RootState[Field]) =>
      keep(state, field, value as RootState[Field])

  return {
    setCCPlay: setter('ccPlay'),
    setCurrentTvVolume: setter('currentTvVolume'),
    setDeviceRestrict: setter('deviceRestrict'),
    setShareMajorId: setter('shareMajorId'),
    setIsDownloading: setter('isDownloading'),
    setAgreementCourseId: setter('agreementCourseId'),
    setScene: setter('scene'),
    setUpdate: setter('update'),
    setUpdateClose: setter('updateClose'),
    setExamPreview: setter('examPreview'),
    setInviteeId: setter('inviteeId'),
    setLeftActive: setter('leftActive'),
    setThemeName: setter('themeName'),
    setMenusArr: setter('menusArr'),
    setIsNetWork: setter('isNetWork'),
    setIsAuditHide: setter('isAuditHide'),
    setMatchLeftWindow(matches: boolean) {
      state.noMatchLeftWindow = !matches
    },

    setCurMajorName: keeper('curMajorName'),
    setCurSubjectId: keeper('curSubjectId'),
    setFavorMajors: keeper('favorMajors'),
    setAdress: keeper('adress'),
    setIsZk: keeper('isZk'),
    setIsHasZk: keeper('isHasZk'),
    setZkMajorData: keeper('zkMajorData'),
    setOrgDeptId: keeper('orgDeptId'),
    setLockOrgId: keeper('lockOrgId'),
    setChildOrgId: keeper('childOrgId'),
    setDownloadingArr: keeper('downloadingArr'),
    setDownloadArr: keeper('downloadArr'),
    setDownloadIdArr: keeper('downloadIdArr'),
    setDownloadCourseArr: keeper('downloadCourseArr'),
  }
}
