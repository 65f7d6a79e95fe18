import type { Plugin } from 'vite'

/**
 * Without these, the built app talks to sample hosts, signs nobody in or shows a sample phone
 * number. `docs/settings.md` prints them in bold.
 */
export const neededSettings = [
  'VITE_SERVER_URL',
  'VITE_CDN_URL',
  'VITE_SERVER_LIST_URL',
  'VITE_OAUTH_SECRET',
  'VITE_APP_STORE_URL',
  'VITE_SERVICE_PHONE',
  'VITE_MOBILE_SITE_URL',
]

/** Lists the needed settings that are missing. The build goes on, because a trial needs none. */
export const tellMissingSettings = (): Plugin => ({
  name: 'missing-settings',
  apply: 'build',
  configResolved({ env, logger }) {
    const missing = neededSettings.filter((name) => !env[name])
    if (missing.length > 0) logger.warn(`Not set, see docs/settings.md: ${missing.join(', ')}`)
  },
})
