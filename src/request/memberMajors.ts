import type { Id } from '@/store/types'
import { request, type RequestFlags } from './school'

const post = (path: string, data: Record<string, unknown>, flags?: RequestFlags) =>
  request(`/api-pro/school/member/${path}`, { method: 'POST', data }, flags)

/** Tells the school which major the member learns for now. */
export const updateMemberMajor = (data: { userId: Id; majorId: Id }, flags?: RequestFlags) =>
  post('choseMajor', data, flags)

/** Replaces the majors that the member means to take. */
export const saveFavorMajors = (data: { userId: Id; majorIds: Id[] }, flags?: RequestFlags) =>
  post('choseMultIntentionMajor', data, flags)
