import { getStorage, setStorage } from '@/platform/storage'
import type { Id } from '@/store/types'
import { ageOf } from '@/util/ageOf'

/** A busy school may count a paper only minutes after it has accepted it. In milliseconds. */
const longestLag = 600_000

interface HandedIn {
  answerId: Id
  at: number
}

const key = 'handedIn'
const recent = () => (getStorage<HandedIn[]>(key) || []).filter(({ at }) => ageOf(at) < longestLag)
const without = (answerId: Id) => recent().filter((one) => one.answerId != answerId)

/** Call this when the school has accepted the finish of an attempt. */
export const noteHandedIn = (answerId: Id) =>
  setStorage(key, [...without(answerId), { answerId, at: Date.now() }])

/** For a new attempt, because the service may use an id a second time. */
export const forgetHandedIn = (answerId: Id) => setStorage(key, without(answerId))

export const isJustHandedIn = (answerId?: Id | null) =>
  recent().some((one) => one.answerId == answerId)
