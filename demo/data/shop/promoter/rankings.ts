/*
 * Merges the members' own figures with invented rivals and sorts both by the asked measure.
 * Members are counted from the sales and people since the period began, while a rival's numbers
 * follow from its place alone.
 */
import { hoursAgo } from '../../../dates'
import { members } from '../../members'
import { learners, peopleOf } from './people'
import { salesOf, sumOf } from './sales'

/** The top promoters of the last week or month, by the people they brought or by commission. */
export function ranking(period: string | undefined, by: 'people' | 'commission') {
  const weeks = period === 'month' ? 4 : 1
  const since = hoursAgo(weeks * 7 * 24)
  // A rival's figures shrink with its place: in a week the first has 18 people and the third 18 /
  // 3 = 6.
  const rivals = (weeks > 1 ? learners.toReversed() : learners)
    .slice(0, 23)
    .map((rival, place) => ({
      ...rival,
      people: Math.ceil((weeks * 18) / (place + 1)),
      commission: (weeks * 316.8) / (place + 1),
    }))
  const known = members.map(({ userId, nickname, avatar }) => {
    const person = { userId, nickname, avatar }
    // Times are texts from year down to second, so comparing them as text compares them in time.
    const sales = salesOf(person).filter(({ time }) => time >= since)
    const people = peopleOf(person).filter(({ spreadTime }) => spreadTime! >= since).length
    return { ...person, people, commission: sumOf(sales, 'commission') }
  })
  return [...known, ...rivals]
    .filter((one) => one[by] > 0)
    .toSorted((one, other) => other[by] - one[by])
}
