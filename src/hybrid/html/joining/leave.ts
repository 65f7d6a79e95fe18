import { typedAddress } from '@/util/typedAddress'

/** The links come from the school's settings. Ignore one that would run as a script. */
export function safeLink(link?: string | null) {
  const address = typedAddress(link ?? '')
  return /^(https?:|itms-[a-z]+:|market:|\/)/i.test(address) ? address : ''
}

/** Inside the app, the page is in a frame, and no store opens in one. */
export function leaveFor(link: string) {
  if (window === parent) location.assign(link)
  else open(link, '_blank', 'noopener')
}
