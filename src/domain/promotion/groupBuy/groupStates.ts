/** What `pinkBool` says of a group. */
export const groupStates = { failed: -1, open: 0, full: 1 } as const
