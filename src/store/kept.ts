import { toRaw, watch } from 'vue'
import { getStorage, setStorage } from '@/platform/storage'

/** Fields that outlast a run, each stored under its own name. */
const keptFields = [
  'orgDeptId',
  'lockOrgId',
  'childOrgId',
  'userInfo',
  'favorMajors',
  'curMajorId',
  'guestMajorId',
  'formerMajorId',
  'missedMajor',
  'curSubjectId',
  'adress',
  'isZk',
  'isHasZk',
  'zkMajorData',
] as const

/**
 * Stored only when they are replaced as a whole: a school has too many majors to watch one by one,
 * and the records of downloads change many times a second.
 */
const keptLists = [
  'majorDicts',
  'downloadingArr',
  'downloadArr',
  'downloadIdArr',
  'downloadCourseArr',
] as const

type Kept = (typeof keptFields | typeof keptLists)[number]

/**
 * Restores the fields, and stores each in the same step in which it is set, because requests read
 * the storage.
 */
export function keepFields(state: Record<Kept, unknown>) {
  function keep(field: Kept, deep: boolean) {
    state[field] = restored(field, state[field])
    watch(
      () => state[field],
      (value) => write(field, toRaw(value)),
      { deep, flush: 'sync' },
    )
  }
  for (const field of keptFields) keep(field, true)
  for (const list of keptLists) keep(list, false)
}

/**
 * Does not write back what was just read from the disk, since another window may be changing it.
 */
function write(field: Kept, value: unknown) {
  if (JSON.stringify(value) !== JSON.stringify(getStorage(field))) setStorage(field, value)
}

const kindOf = (value: unknown) => (Array.isArray(value) ? 'list' : typeof value)

/**
 * A value from an earlier run, unless it is empty or of another type than the fallback. If that is an
 * empty text, it may be anything.
 */
export function restored<Value>(key: string, fallback: Value): Value {
  const value = getStorage<Value>(key)
  if (fallback === '') return value as Value
  if (!value || kindOf(value) !== kindOf(fallback)) return fallback
  return (Array.isArray(value) ? value.filter((entry) => entry !== null) : value) as Value
}
