import { within } from '@/util/within'
import type { AppleRecord } from '../phonePlugins'
import { plugin } from '../plugins'
import { awaitVendor } from './awaitVendor'

/** The authorisation code of the phone's WeChat. Rejects where there is none, or no answer. */
export async function wechatCode(): Promise<string> {
  const oauth = plugin('oauth')
  if (!oauth) throw new Error('WeChat is not on this device')
  return new Promise((resolve, reject) => {
    const end = awaitVendor(() => reject(new Error('WeChat did not answer')))
    oauth.wechatCode().then(resolve, reject).finally(end)
  })
}

const appleTimeout = 10_000

export async function appleSignIn(): Promise<AppleRecord> {
  const oauth = plugin('oauth')
  if (!oauth) throw new Error('Apple sign-in is not on this device')
  return within(appleTimeout, oauth.appleSignIn())
}
