import type { AppleRecord } from '../phonePlugins'
import { plugin } from '../plugins'
import { awaitVendor } from './awaitVendor'

/** Rejects where the vendor has not answered after a while. Who types a password may take half a minute. */
const answerOf = <Answer>(asked: Promise<Answer>) =>
  new Promise<Answer>((resolve, reject) => {
    const end = awaitVendor(() => reject(new Error('The vendor did not answer')))
    asked.then(resolve, reject).finally(end)
  })

/** The authorisation code of the phone's WeChat. Rejects where there is none. */
export async function wechatCode(): Promise<string> {
  const oauth = plugin('oauth')
  if (!oauth) throw new Error('WeChat is not on this device')
  return answerOf(oauth.wechatCode())
}

export async function appleSignIn(): Promise<AppleRecord> {
  const oauth = plugin('oauth')
  if (!oauth) throw new Error('Apple sign-in is not on this device')
  return answerOf(oauth.appleSignIn())
}
