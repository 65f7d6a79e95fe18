/*
 * Opens the page of a teacher, who is passed on by id alone.
 */
import { navigateTo, pagePath } from '@/platform/pages'
import type { Teacher } from './types'

export const openTeacher = ({ teacherId }: Pick<Teacher, 'teacherId'>) =>
  navigateTo(pagePath('/packages/home/pages/teacherInfo/teacherInfo', { teacherId }))
