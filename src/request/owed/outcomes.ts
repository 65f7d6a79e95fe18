/**
 * What became of the requests about a thing, from best to worst. "fault" means that the service
 * failed on one of them, "silence" that nobody answers at all, and "waits" any other reason to try
 * later.
 */
const outcomes = ['taken', 'refused', 'fault', 'waits', 'silence'] as const
export type Outcome = (typeof outcomes)[number]

const badness = (outcome: Outcome) => outcomes.indexOf(outcome)

export const worseOf = (one: Outcome, other: Outcome) =>
  badness(one) > badness(other) ? one : other

/** Whether requests about the whole have to wait too. */
export const holdsUp = (outcome: Outcome) => badness(outcome) >= badness('waits')
