import { message } from '@/hybrid/shared/message'

type Page = 'contract' | 'login' | 'signContract' | 'signSuccess'

const timeToRead = 600

/** Each page replaces the one before, so that the back key leaves the signing. */
export const leaveFor = (page: Page) => location.replace(`${page}.html`)

export function sayAndLeaveFor(page: Page, text: string) {
  message(text)
  setTimeout(() => leaveFor(page), timeToRead)
}
