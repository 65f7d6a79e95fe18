/** Links come from the school's settings: one that would run as a script counts as none. */
export const safeLink = (link?: string | null) =>
  link && /^\s*(https?:|itms-[a-z]+:|market:|\/)/i.test(link) ? link : ''

/** Inside the app the page stands in a frame, which no store accepts. */
export function leaveFor(link: string) {
  if (window === parent) location.assign(link)
  else open(link, '_blank', 'noopener')
}
