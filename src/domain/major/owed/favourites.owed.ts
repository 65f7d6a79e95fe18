import type { OwedRule } from '@/request/owed'
import { choseMajorsPath, wholeFavourites } from '@/store/api/member'
import type { ToldFavourites } from '@/store/tellSchool'

export default {
  path: choseMajorsPath,
  merge: ({ known }, newer) => ({ ...newer, known }),
  prepare: wholeFavourites,
} satisfies OwedRule<ToldFavourites>
