import { config } from '@/config'
import { withQuery } from '@/platform/pages'
import { useRootStore } from '.'
import type { Id } from './types'

/**
 * The web address of a page of the app, on the school's own domain or the build's. Use it for every
 * link and code that others open: without the school's id, they would end up at the build's school.
 */
export function siteAddress(path: string, query: Record<string, Id | null | undefined> = {}) {
  const { orgInfo, orgDeptId } = useRootStore()
  const site = orgInfo.school_domain_name ? `https://${orgInfo.school_domain_name}` : config.h5Url
  return withQuery(`${site}/mobile${path}`, { ...query, orgDeptId })
}
