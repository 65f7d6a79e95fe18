/** The links come from the school's settings. Ignore one that would run as a script. */
export const safeLink = (link?: string | null) =>
  link && /^\s*(https?:|itms-[a-z]+:|market:|\/)/i.test(link) ? link : ''

/** Inside the app, the page is in a frame, and no store opens in one. */
export function leaveFor(link: string) {
  if (window === parent) location.assign(link)
  else open(link, '_blank', 'noopener')
}
