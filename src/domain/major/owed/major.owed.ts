/*
 * Prepares an owed choice of major by blanking `major` and keeping its other fields.
 */
import type { OwedRule } from '@/request/owed'
import { choseMajorPath } from '@/store/api/member'
import type { SentMajor } from '@/store/memberChoices'

export default {
  path: choseMajorPath,
  prepare: (told) => ({ ...told, major: undefined }),
} satisfies OwedRule<SentMajor>
