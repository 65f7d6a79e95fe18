import { config } from '@/config'
import { useRootStore } from '.'

/** Where the app stands on the web: on the school's own domain, else at the build's address. */
export function schoolSite() {
  const domain = useRootStore().orgInfo.school_domain_name
  return `${domain ? `https://${domain}` : config.h5Url}/mobile`
}
