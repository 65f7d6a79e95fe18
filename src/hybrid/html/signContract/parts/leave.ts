import { message } from '@/hybrid/shared/message'
import { signInfo } from './signing'

type Page = 'contract' | 'login' | 'signContract' | 'signSuccess'

const timeToRead = 600

/**
 * Each page replaces the one before, so that the back key leaves the signing. Its address names the
 * contract, because some signers carry it from WeChat to their own browser.
 */
export function leaveFor(page: Page) {
  const { mobile: _verified, ...contract } = signInfo()
  const query = Object.entries(contract).map(([name, value = '']) => `${name}=${value}`)
  location.replace(`${page}.html?${query.join('&')}`)
}

export function sayAndLeaveFor(page: Page, text: string) {
  message(text)
  setTimeout(() => leaveFor(page), timeToRead)
}
