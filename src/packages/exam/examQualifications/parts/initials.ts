import { groupedBy } from '@/util/groupedBy'

const byPinyin = new Intl.Collator('zh-Hans-u-co-pinyin')

/** No syllable begins with I, U or V. Below each letter stands the first character that has it. */
const letters = 'ABCDEFGHJKLMNOPQRSTWXYZ'
const firsts = [...'啊八擦搭讹发嘎哈讥喀垃妈拿欧趴七然撒他挖夕丫匝']

/** The letter that a name is listed under: that of its pinyin, its own Latin one, or "#". */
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

/** Entries under their letters. The letters are sorted; the entries keep their order. */
export const byInitial = <Entry extends { contentName: string }>(entries: Entry[]) =>
  groupedBy(entries, ({ contentName }) => initialOf(contentName))
    .map(([letter, entries]) => ({ letter, entries }))
    .toSorted((a, b) => (a.letter < b.letter ? -1 : 1))
