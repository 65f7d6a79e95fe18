/*
 * Merges and completes owed changes of the favourite majors.
 */
import type { OwedRule } from '@/request/owed'
import { silent } from '@/request/school/calls'
import { choseMajorsPath, wholeFavourites } from '@/store/api/member'
import type { SentFavourites } from '@/store/memberChoices'

export default {
  path: choseMajorsPath,
  // The newer change wins, except that `known` stays that of the older one.
  merge: ({ known }, newer) => ({ ...newer, known }),
  prepare: (change) => wholeFavourites(change, silent),
} satisfies OwedRule<SentFavourites>
