/*
 * Asks for the top teachers with guestCall instead of memberCall.
 */
import { guestCall } from '@/request/school/calls'
import type { Teacher } from './types'

export const getTopTeacher = guestCall<Teacher[]>('/api-pro/school/teacher/top/list')
