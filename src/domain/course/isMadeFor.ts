import type { OpenPage } from '@/platform/pages'
import type { Id } from '@/store/types'

/** Anybody can open an address. What it says about its member counts only for them. */
export const isMadeFor = ({ owner }: Pick<OpenPage, 'owner'>, member?: Id) =>
  Boolean(owner) && owner == member
