import { all } from '@/hybrid/shared/dom'
import { queryValue } from '@/hybrid/shared/query'
import { get } from '@/hybrid/shared/service'

export interface AppInfo {
  appIcon?: string
  appName?: string
  apkDownloadUrl?: string
  appleStoreUrl?: string
  /** The picture with the code of the school's mini-program. */
  schoolMinappUrl?: string
}

const noSchool = '200'

export const orgDeptId = queryValue('orgDeptId') || noSchool

/** Loads the school's app, and shows its icon as every logo on the page. */
export async function loadAppInfo(show: (app: AppInfo) => void) {
  const { code, data, failed } = await get<AppInfo>('/api-pro/school/org/app/info', {
    orgDeptId,
    userAgent: navigator.userAgent,
  })
  const app = code === 200 ? (data ?? {}) : undefined
  if (app?.appIcon) for (const logo of all<HTMLImageElement>('img.logo')) logo.src = app.appIcon
  if (app) show(app)
  return { app, failed }
}
