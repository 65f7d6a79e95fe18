import { groupedBy } from '@/util/groupedBy'

const byPinyin = new Intl.Collator('zh-Hans-u-co-pinyin')

/** No syllable starts with I, U or V. `firsts` has the first character for each letter. */
const letters = 'ABCDEFGHJKLMNOPQRSTWXYZ'
const firsts = [...'啊八擦搭讹发嘎哈讥喀垃妈拿欧趴七然撒他挖夕丫匝']

/** The letter under which a name is listed: that of its pinyin, its own Latin one, or "#". */
export function initialOf(name: string) {
  const [first = ''] = name
  if (/[a-z]/i.test(first)) return first.toUpperCase()
  if (!/\p{Script=Han}/u.test(first)) return '#'
  return letters[
    Math.max(
      0,
      firsts.findLastIndex((each) => byPinyin.compare(first, each) >= 0),
    )
  ]!
}

/** Groups entries by their letters. The letters are sorted, but the entries keep their order. */
export const byInitial = <Entry extends { contentName: string }>(entries: Entry[]) =>
  groupedBy(entries, ({ contentName }) => initialOf(contentName))
    .map(([letter, entries]) => ({ letter, entries }))
    .toSorted((a, b) => (a.letter < b.letter ? -1 : 1))
