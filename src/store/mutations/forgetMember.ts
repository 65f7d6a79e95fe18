import { removeStorage } from '@/platform/storage'
import { attempt } from '@/platform/storage/attempt'
import type { RootState } from '../state'

/** What pages have stored about whoever was signed in, under keys that name nobody. */
const personalKeys = [
  'applyCertificateData',
  'materialItem',
  'result',
  'news-detail',
  'noticeFiles',
  'recordInfo',
  // The page that asked for a sign-in may be about an order of theirs.
  'login_back_url',
  // A link that signs in carries the token.
  'appQuery',
]

/** A signer's contract and phone, which the web pages for signing keep with their tab. */
const signingKeys = ['signInfo', 'isLogin']

/** The next member of this phone must find nothing of the last one's. */
export function forgetMember(state: RootState) {
  for (const key of personalKeys) removeStorage(key)
  attempt(() => signingKeys.forEach((key) => sessionStorage.removeItem(key)))
  state.favorMajors = []
  state.record = false
  state.recordInfo = ''
}
