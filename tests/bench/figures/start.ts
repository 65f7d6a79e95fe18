/*
 * Compares the app's first and later starts with those of a plain HTML copy of its own first tab,
 * and weighs that tab's code. The copy is taken from a loaded phone and has to be served before
 * any plain start.
 */
import { kilobytes, median, times, type Bench } from '../bench'
import { loadFirstTab, loadPlain, plainCopy } from '../firstTab'
import type { SlowPhone } from '../slowPhone'

export default async function start({ onNewPhone, serve, show }: Bench) {
  const copy = await onNewPhone(async (phone) => {
    await loadFirstTab(phone)
    return plainCopy(phone)
  })
  serve('/plain.html', 'text/html; charset=utf-8', copy.html)
  serve('/plain.css', 'text/css', copy.css)

  const starts = []
  const plainStarts = []
  // App and copy take turns, so that a change in the computer's speed affects both. Each load gets
  // a new phone with an empty cache.
  for (let round = 0; round < 5; round++) {
    starts.push(await onNewPhone(loadFirstTab))
    plainStarts.push(await onNewPhone(loadPlain))
  }
  const first = median(starts.map(({ shownAt }) => shownAt))
  show('first start, against plain HTML', times(first, median(plainStarts)), 'at most 2 times')

  // For either page, the first load stores code, pictures and the home tab's content on the phone.
  const again = <Result>(load: (phone: SlowPhone) => Promise<Result>) =>
    onNewPhone(async (phone) => {
      await load(phone)
      // Leaving the page makes the second load a complete start. Only its result is returned.
      await phone.page.goto('about:blank')
      return load(phone)
    })
  const laterStarts = []
  const laterPlainStarts = []
  for (let round = 0; round < 5; round++) {
    laterStarts.push((await again(loadFirstTab)).shownAt)
    laterPlainStarts.push(await again(loadPlain))
  }
  show(
    'later start, against plain HTML',
    times(median(laterStarts), median(laterPlainStarts)),
    'at most 1.3 times',
  )
  show('script and style of the first tab', kilobytes(starts[0]!.codeSize), 'at most 160 kB')
}
