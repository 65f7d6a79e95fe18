import type { OwedRule } from '@/request/owed'
import { choseMajorPath } from '@/store/api/member'
import type { ToldMajor } from '@/store/tellSchool'

export default {
  path: choseMajorPath,
  prepare: (told) => ({ ...told, major: undefined }),
} satisfies OwedRule<ToldMajor>
