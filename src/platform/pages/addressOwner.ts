let owner = ''

/** The start tells who is signed in. From then on every new address in the history is theirs. */
export const setAddressOwner = (member: unknown) => void (owner = String(member ?? ''))

/** Stays with the history's entry through a reload, and through the browser's own buttons. */
export const ownState = () => ({ owner })
