import { getStorage, setStorage } from '@/platform/storage'
import type { Id } from '@/store/types'

export interface SubjectRow {
  /** The subject's name. */
  majorName: string
  classHours: number | string
  /** `passed`, `failed`, or empty before an exam. */
  pass: string
}

/** The data for a certificate of study hours. */
export interface Applicant {
  name: string
  userId: Id
  phoneNumber: string
  cardNumber: string
  majorId: string
  majorName: string
  subjectList: SubjectRow[]
}

export const [passed, failed] = ['合格', '不合格']

const key = 'applyCertificateData'

export const keepApplicant = (applicant: Applicant) => setStorage(key, applicant)

export const keptApplicant = () => getStorage<Applicant>(key) || undefined
