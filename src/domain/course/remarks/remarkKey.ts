import type { Remark } from './types'

/** For the rows of a list, because remarks come without an id. */
export const remarkKey = ({ createTime, name, content }: Remark) =>
  [createTime, name, content].join()
