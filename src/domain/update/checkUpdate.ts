import { config } from '@/config'
import { isAndroid } from '@/platform/system'
import { httpRequest } from '@/platform/http'
import { getStorage } from '@/platform/storage'
import { getServerUrl } from '@/request/road/serverAddress'
import { storedToken } from '@/request/signIn/presentMember'
import { useRootStore } from '@/store'
import { logger } from '@/util/logger'

const log = logger('domain/update/checkUpdate')

/** What the school offers to users of an older app. */
export interface UpdateAnswer {
  update?: boolean
  /** The full package. It takes precedence over an update of the running app. */
  pkgUrl?: string
  wgtUrl?: string
  versionCode?: string | number
  note?: string
}

/**
 * Asks whether there is a newer version. Bypasses the request layer, because nobody waits for the
 * answer and a failure needs no message.
 */
export async function checkUpdate(): Promise<UpdateAnswer | undefined> {
  const { appVersion, appVersionCode } = useRootStore().systemInfo
  try {
    const { data } = await httpRequest<{ data?: UpdateAnswer }>({
      url: `${getServerUrl()}/api-pro/school/org/app/appVersion/checkUpdate`,
      header: {
        'content-type': 'application/x-www-form-urlencoded',
        Authorization: storedToken(),
      },
      data: {
        appid: config.appId,
        version: appVersion,
        versionCode: appVersionCode,
        name: config.appName,
        orgDeptId: getStorage('orgDeptId'),
        clientType: isAndroid() ? 1 : 0,
      },
    })
    return data?.data ?? undefined
  } catch (error) {
    log.info('No answer about a newer version', error)
    return undefined
  }
}
