/*
 * Writes an address without separators; `join` turns a missing `detail` into nothing.
 */
import type { District } from './calls'

type Written = District & { detail?: string }

export const addressText = ({ province, city, district, detail }: Written) =>
  [province, city, district, detail].join('')
