import { removeStorage } from '@/platform/storage'
import { attempt } from '@/platform/storage/attempt'
import type { RootState } from '../state'

/** What pages store about the signed-in member under keys that do not name them. */
const personalKeys = [
  'applyCertificateData',
  'materialItem',
  'result',
  'news-detail',
  'noticeFiles',
  'recordInfo',
  'latestAnswers',
  // The page that asked for a sign-in may be about the member's order.
  'login_back_url',
  // The query of a link that signs in contains the token.
  'appQuery',
]

/** The signer's contract and phone, which the signing web pages keep in their tab. */
const signingKeys = ['signInfo', 'isLogin']

/** The next member of this phone must not find anything of the last one. */
export function forgetMember(state: RootState) {
  for (const key of personalKeys) removeStorage(key)
  attempt(() => signingKeys.forEach((key) => sessionStorage.removeItem(key)))
  state.favorMajors = []
  state.missedMajor = null
  state.guestMajorId = null
  state.record = false
  state.recordInfo = ''
}
