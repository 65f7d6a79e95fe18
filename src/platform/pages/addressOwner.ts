let owner = ''

/**
 * The start sets the member who is signed in. Every address added to the history then belongs to
 * them.
 */
export const setAddressOwner = (member: unknown) => void (owner = String(member ?? ''))

/** The history entry keeps it through a reload and through the browser's own buttons. */
export const ownState = () => ({ owner })
