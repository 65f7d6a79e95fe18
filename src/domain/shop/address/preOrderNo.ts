import type { Query } from '@/platform/pages'

/** The pre-order for which the page was opened. It is a text that may contain letters. */
export const preOrderNoOf = ({ preOrderNo }: Query) =>
  ['', '0', 'undefined'].includes(preOrderNo ?? '') ? undefined : preOrderNo
