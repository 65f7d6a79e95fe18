import { config } from '@/config'
import { withQuery } from '@/platform/pages'
import { typedAddress } from '@/util/typedAddress'
import { useRootStore } from '.'
import type { Id } from './types'

/** Where the app can be found on the web: on the school's own domain, if it has one, and the build's. */
export function appSites() {
  // Some offices type it as an address.
  const domain = typedAddress(useRootStore().orgInfo.school_domain_name ?? '').replace(
    /^https?:\/\/|\/+$/gi,
    '',
  )
  return [...(domain ? [`https://${domain}`] : []), config.h5Url].map((site) => `${site}/mobile`)
}

/**
 * The web address of a page of the app. Use it for every link and code that others open: without
 * the school's id, they would end up at the build's school.
 */
export function siteAddress(path: string, query: Record<string, Id | null | undefined> = {}) {
  const { orgDeptId } = useRootStore()
  return withQuery(`${appSites()[0]}${path}`, { ...query, orgDeptId })
}
