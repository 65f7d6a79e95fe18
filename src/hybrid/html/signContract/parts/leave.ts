import { message } from '@/hybrid/shared/message'

type Page = 'contract' | 'login' | 'signContract' | 'signSuccess'

const timeToRead = 600

/** The pages take each other's place, so that back leads out of the signing. */
export const leaveFor = (page: Page) => location.replace(`${page}.html`)

export function sayAndLeaveFor(page: Page, text: string) {
  message(text)
  setTimeout(() => leaveFor(page), timeToRead)
}
