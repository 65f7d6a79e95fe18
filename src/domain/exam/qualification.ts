import { getStorage, setStorage } from '@/platform/storage'

/** Whether a learner may sit an exam, as the service judges. `pass` is 1 or 0. */
export interface QualificationResult {
  pass: number
  results?: { conditionName: string; contentName: string; pass: number }[] | null
  /** Why not. */
  statement?: string | null
  /** Notes, as HTML. */
  config?: string | null
  /** Added by the page that asked. */
  majorName?: string
}

const key = 'result'

export const keepQualification = (result: QualificationResult) => setStorage(key, result)

export const lastQualification = () => getStorage<QualificationResult>(key) || undefined
