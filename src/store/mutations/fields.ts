/*
 * Builds setters from the name of a field, so that each accepts just the type of that field. One
 * kind assigns to the state; the other also writes the list to storage under the same name.
 */
import { setStorage } from '@/platform/storage'
import type { RootState } from '../state'

/** Mutations that only set one field. */
export function fieldMutations(state: RootState) {
  const setter =
    <Field extends keyof RootState>(field: Field) =>
    (value: RootState[Field]) => {
      state[field] = value
    }
  /** Also stores a list whose records have changed in place. */
  const listSetter =
    <Field extends keyof RootState>(field: Field) =>
    (list: RootState[Field]) => {
      // A list that was changed in place and is passed again is the same object, so this
      // assignment alone tells no watcher of the field about it. The explicit write below does not
      // depend on that.
      state[field] = list
      setStorage(field, list)
    }

  return {
    setCCPlay: setter('ccPlay'),
    setCurrentTvVolume: setter('currentTvVolume'),
    setDeviceRestrict: setter('deviceRestrict'),
    setIsDownloading: setter('isDownloading'),
    setAgreementCourseId: setter('agreementCourseId'),
    setUpdate: setter('update'),
    setUpdateClose: setter('updateClose'),
    setExamPreview: setter('examPreview'),
    setInviteeId: setter('inviteeId'),
    setThemeName: setter('themeName'),
    setIsNetWork: setter('isNetWork'),
    setIsAuditHide: setter('isAuditHide'),

    setCurSubjectId: setter('curSubjectId'),
    setFavorMajors: setter('favorMajors'),
    setAdress: setter('adress'),
    setZkMajorData: setter('zkMajorData'),
    setOrgDeptId: setter('orgDeptId'),
    setChildOrgId: setter('childOrgId'),
    setDownloadingArr: listSetter('downloadingArr'),
    setDownloadArr: listSetter('downloadArr'),
    setDownloadIdArr: listSetter('downloadIdArr'),
    setDownloadCourseArr: listSetter('downloadCourseArr'),
  }
}
