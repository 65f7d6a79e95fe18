import { config } from '@/config'
import { withQuery } from '@/platform/pages'
import { useRootStore } from '.'
import type { Id } from './types'

/** Where a page of the app stands on the web: at the school's own domain, or at the build's. */
export function siteAddress(path: string, query: Record<string, Id | null | undefined> = {}) {
  const domain = useRootStore().orgInfo.school_domain_name
  return withQuery(`${domain ? `https://${domain}` : config.h5Url}/mobile${path}`, query)
}
