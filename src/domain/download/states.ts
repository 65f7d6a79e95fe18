/** What `downloadStatus` says of a lesson in the queue. */
export const states = { waiting: 0, loading: 1, saved: 2, failed: -1 } as const
