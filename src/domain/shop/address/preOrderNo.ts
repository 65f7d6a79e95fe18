import type { Query } from '@/platform/pages'

/** The pre-order that a page was opened for. It is a text, and may hold letters. */
export const preOrderNoOf = ({ preOrderNo }: Query) =>
  ['', '0', 'undefined'].includes(preOrderNo ?? '') ? undefined : preOrderNo
