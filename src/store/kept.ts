import { toRaw, watch } from 'vue'
import { getStorage, setStorage } from '@/platform/storage'

/** Fields that are written to the storage, each under its own name. */
const keptFields = [
  'orgDeptId',
  'lockOrgId',
  'childOrgId',
  'orgInfo',
  'userInfo',
  'favorMajors',
  'curMajorId',
  'guestMajorId',
  'formerMajorId',
  'curSubjectId',
  'adress',
  'isZk',
  'isHasZk',
  'zkMajorData',
] as const

/**
 * Written only when they are set as a whole: a school's majors are too many to be watched one by one,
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

/** However a field is set, the storage has it in the same step: requests read it there. */
export function keepFields(state: Record<Kept, unknown>) {
  const keep = (field: Kept, deep: boolean) =>
    watch(
      () => state[field],
      (value) => write(field, toRaw(value)),
      { deep, flush: 'sync' },
    )
  for (const field of keptFields) keep(field, true)
  for (const list of keptLists) keep(list, false)
}

/** What has just been read from the disk does not go back, over what another window writes. */
function write(field: Kept, value: unknown) {
  if (JSON.stringify(value) !== JSON.stringify(getStorage(field))) setStorage(field, value)
}

const kindOf = (value: unknown) => (Array.isArray(value) ? 'list' : typeof value)

/** What an earlier run has kept, unless that is empty or not of the fallback's kind. */
export function restored<Value>(key: string, fallback: Value): Value {
  const value = getStorage<unknown>(key)
  if (!value || kindOf(value) !== kindOf(fallback)) return fallback
  return (Array.isArray(value) ? value.filter((entry) => entry !== null) : value) as Value
}
