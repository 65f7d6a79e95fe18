// The settings of a build for these pages, which docs/settings.md explains. Each page contains only
// those that it uses.

export const clientSecret = import.meta.env.VITE_WEB_CLIENT_SECRET || '907318'

export const appStoreUrl =
  import.meta.env.VITE_APP_STORE_URL || 'https://store.tavmo.example/learner'
export const crmStoreUrl = import.meta.env.VITE_CRM_STORE_URL || 'https://store.tavmo.example/crm'
export const crmPackageUrl =
  import.meta.env.VITE_CRM_PACKAGE_URL || 'https://cdn.tavmo.example/crm.apk'
export const callPackageUrl =
  import.meta.env.VITE_CALL_PACKAGE_URL || 'https://cdn.tavmo.example/call.apk'

export const developerName = import.meta.env.VITE_DEVELOPER_NAME || 'Veldan教育科技有限公司'
export const servicePhone = import.meta.env.VITE_SERVICE_PHONE || '400-000-2027'
export const mobileSiteUrl =
  import.meta.env.VITE_MOBILE_SITE_URL || 'https://h5.tavmo.example/mobile/'

export const webPlayerUrl = import.meta.env.VITE_WEB_PLAYER_URL || ''
export const webPlayerHash = import.meta.env.VITE_WEB_PLAYER_HASH || ''
