import type { AppleRecord } from '../phonePlugins'
import { plugin } from '../plugins'
import { vendorsWord } from './awaitVendor'

/** The authorisation code from the phone's WeChat. Rejects if there is none. */
export async function wechatCode(): Promise<string> {
  const oauth = plugin('oauth')
  if (!oauth) throw new Error('WeChat is not on this device')
  return vendorsWord(oauth.wechatCode())
}

export async function appleSignIn(): Promise<AppleRecord> {
  const oauth = plugin('oauth')
  if (!oauth) throw new Error('Apple sign-in is not on this device')
  return vendorsWord(oauth.appleSignIn())
}
