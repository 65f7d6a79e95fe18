/*
 * Collects finished downloads in two lists that grow together, and keeps the last watched video
 * beside a flag that can be lowered without losing the record.
 */
import { setStorage } from '@/platform/storage'
import type { RootState } from '../state'
import type { DownloadItem, RecordInfo } from '../types'

/** Finished downloads, and the last watched video. */
export function learningMutations(state: RootState) {
  return {
    addDownloadArr(item: DownloadItem) {
      state.downloadArr = [...state.downloadArr, item]
      // `ccVideoId` is used if `videoId` is empty.
      state.downloadIdArr = [...state.downloadIdArr, (item.videoId || item.ccVideoId) as string]
    },

    setRecord(record: RecordInfo) {
      state.recordInfo = record
      state.record = true
      setStorage('recordInfo', record)
    },
    // `recordInfo` stays, in the state and in storage.
    closeRecord() {
      state.record = false
    },
    clearRecord() {
      state.record = false
      state.recordInfo = ''
      setStorage('recordInfo', '')
    },
  }
}
