import { getStorage, setStorage } from '@/platform/storage'

/** Whether the service allows a learner to sit an exam. `pass` is 1 or 0. */
export interface QualificationResult {
  pass: number
  results?: { conditionName: string; contentName: string; pass: number }[] | null
  /** The reason if it does not. */
  statement?: string | null
  /** Notes, as HTML. */
  config?: string | null
  /** Added by the page that made the request. */
  majorName?: string
}

const key = 'result'

export const keepQualification = (result: QualificationResult) => setStorage(key, result)

export const lastQualification = () => getStorage<QualificationResult>(key) || undefined
