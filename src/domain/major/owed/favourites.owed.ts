import type { OwedRule } from '@/request/owed'
import { choseMajorsPath } from '@/store/api/member'
import type { ToldFavourites } from '@/store/tellSchool'

export default {
  path: choseMajorsPath,
  prepare: (told) => ({ ...told, majors: undefined }),
} satisfies OwedRule<ToldFavourites>
