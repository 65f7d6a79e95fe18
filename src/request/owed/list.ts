import { livingWindows, thisWindow } from '@/platform/storage/locks'
import { getStorage, readStoredUnder, removeStorage, setStorage } from '@/platform/storage'
import { presentMember } from '../signIn/presentMember'
import { owedPrefix } from './prefix'
import type { Entry, Origin, OwedCall } from './types'

/*
 * Every request has a storage key of its own, which names its member and what it is about. So two
 * windows never overwrite each other, and the requests about one thing can be read without the
 * rest.
 */

const prefixOf = (member: string, about = '') => `${owedPrefix}${member}/${about && `${about}/`}`

let lastMoment = 0

export const presentOrigin = (): Origin => ({
  member: presentMember(),
  under: { orgDeptId: getStorage('orgDeptId'), specialtyId: getStorage('curMajorId') },
})

export function entryOf(
  { path, data, about, name, mayHaveArrived }: OwedCall,
  { member, under } = presentOrigin(),
): Entry {
  lastMoment = Math.max(Date.now(), lastMoment + 1)
  const key = `${prefixOf(member, about)}@${lastMoment}-${thisWindow}`
  return { key, path, data, about, name, member, under, mayHaveArrived }
}

export const keepEntry = (entry: Entry) => setStorage(entry.key, entry)
export const removeEntries = (entries: Entry[]) => entries.forEach(({ key }) => removeStorage(key))

/**
 * A member's pending requests about a thing and its pieces, or all of them. For each thing the
 * oldest comes first.
 */
export async function readEntries(member: string, about?: string) {
  const entries = await readStoredUnder<Entry>(prefixOf(member, about))
  if (!entries.some(({ draftOf }) => draftOf)) return entries
  const living = await livingWindows()
  return entries.filter(({ draftOf }) => !draftOf || !living.includes(draftOf))
}
