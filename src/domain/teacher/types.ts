/*
 * Describes a teacher, of whom only the name is required.
 */
import type { Id } from '@/store/types'

export interface Teacher {
  teacherId?: Id
  teacherName: string
  teacherIcon?: string | null
  teacherDesc?: string | null
  tag?: string | null
  majorList?: { majorName: string }[] | null
}
