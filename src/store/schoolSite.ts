import { config } from '@/config'
import { withQuery } from '@/platform/pages'
import { useRootStore } from '.'
import type { Id } from './types'

/**
 * Where a page of the app stands on the web: at the school's own domain, or at the build's. Links and
 * codes that others open come from here: without the school's id they would begin at the build's own.
 */
export function siteAddress(path: string, query: Record<string, Id | null | undefined> = {}) {
  const { orgInfo, orgDeptId } = useRootStore()
  const site = orgInfo.school_domain_name ? `https://${orgInfo.school_domain_name}` : config.h5Url
  return withQuery(`${site}/mobile${path}`, { ...query, orgDeptId })
}
