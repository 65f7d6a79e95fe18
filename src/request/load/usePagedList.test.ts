/*
 * Checks `usePagedList` from outside, by its rows, its phase and the page numbers it asks for.
 * Tests about timing use `slowService`, which records each request and leaves it open until the
 * test answers it, so that answers can come late or in the wrong order. They await `settle`
 * between starting a load and looking at the recorded calls. The tests at the end put a list
 * beside a `loadable`, and on a page that closes.
 */
import { describe, expect, test, vi } from 'vitest'
import { onOpenPage } from '@tests/unit/openPage'
import { failureOf, noAnswer } from '../outcome/failure'
import { loadable } from './loadable'
import { usePagedList, type ListPage } from './usePagedList'

/** A service that answers when the test tells it to. */
function slowService() {
  const calls: { page: ListPage; answer: (rows?: string[]) => Promise<void> }[] = []
  const load = (page: ListPage) =>
    new Promise<string[] | undefined>((resolve) => {
      // Called without rows, it plays a page that failed. An empty list is a good answer with
      // nothing in it.
      const answer = async (rows?: string[]) => {
        resolve(rows)
        // Gives the list time to take the answer in, so that a check can follow directly.
        await settle()
      }
      calls.push({ page, answer })
    })
  return { calls, load, asked: () => calls.map(({ page }) => page.num) }
}
/**
 * A timer fires only after the queued promise callbacks have run, so whole chains of them are done
 * by then.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve))

describe('A paged list', () => {
  test('replaces on page 1, appends after it and ends on a short page', async () => {
    const service = slowService()
    const list = usePagedList(service.load, { size: 2 })
    void list.start()
    await settle()
    expect(service.calls[0]!.page).toEqual({ num: 1, size: 2 })
    // Page 1 is still on its way, so this sends nothing.
    void list.next()
    await settle()
    expect(service.asked()).toEqual([1])

    await service.calls[0]!.answer(['a', 'b'])
    expect(list.phase).toBe('more')
    // Two calls while page 2 is on its way come to one request, as when a learner scrolls on
    // quickly.
    void list.next()
    void list.next()
    await settle()
    await service.calls[1]!.answer(['c'])
    expect(list.rows).toEqual(['a', 'b', 'c'])
    expect(list.phase).toBe('ended')

    // The list has ended, so the third request is the restart's, for page 1. The old rows stay
    // until it is answered.
    void list.next()
    void list.restart()
    await settle()
    expect(list.rows).toEqual(['a', 'b', 'c'])
    await service.calls[2]!.answer(['d'])
    expect(list.rows).toEqual(['d'])
    expect(service.asked()).toEqual([1, 2, 1])
  })

  test('stays empty while it loads again, until it fails', async () => {
    const service = slowService()
    const list = usePagedList(service.load)
    const empties: boolean[] = []
    // Each round notes `isEmpty` before and after its answer. Round one goes from false to true.
    // Round two stays true while it loads and turns false as `undefined` fails. Round three starts
    // from that false and ends true.
    for (const rows of [[], undefined, []]) {
      void list.restart()
      await settle()
      empties.push(list.isEmpty)
      await service.calls.at(-1)!.answer(rows)
      empties.push(list.isEmpty)
    }
    expect(empties).toEqual([false, true, true, false, false, true])
  })

  test('is empty as soon as its last row has been removed', async () => {
    const list = usePagedList(async () => ['a'])
    await list.start()
    list.rows = []
    void list.refresh()
    expect(list.isEmpty).toBe(true)
  })

  test('leaves out an empty row, which does not count as a short page', async () => {
    // The page is measured as it was sent: two rows fill a size of 2, though only one of them is
    // kept.
    const list = usePagedList(async () => ['a', null!], { size: 2 })
    await list.start()
    expect([list.rows, list.phase]).toEqual([['a'], 'more'])
  })

  test('drops the answer for an older filter, whenever it arrives', async () => {
    const service = slowService()
    const list = usePagedList(service.load, { size: 2 })
    void list.start()
    await settle()
    void list.restart({ clear: true })
    await settle()
    const [old, current] = service.calls
    await old!.answer(['old', 'old'])
    expect(list).toMatchObject({ rows: [], phase: 'loading' })
    await current!.answer(['new', 'new'])

    void list.next()
    await settle()
    void list.restart()
    await settle()
    // Call 3 is the restart's page 1 and call 2 the older request for page 2. The restart's single
    // row is short of 2 and ends the list, and the late page must not be appended to it.
    await service.calls[3]!.answer(['newest'])
    await service.calls[2]!.answer(['late'])
    expect(list).toMatchObject({ rows: ['newest'], phase: 'ended' })
  })

  test('sends one request when it is started and restarted in the same moment', async () => {
    const service = slowService()
    const list = usePagedList(service.load)
    void list.start()
    void list.restart()
    await settle()
    expect(service.asked()).toEqual([1])
  })

  test('keeps its rows when a page fails, and asks for the same page again', async () => {
    vi.spyOn(console, 'info').mockImplementation(() => {})
    const load = vi
      .fn<(page: ListPage) => Promise<string[] | undefined>>()
      .mockResolvedValueOnce(['a', 'b'])
      .mockResolvedValueOnce(undefined)
      .mockRejectedValueOnce(noAnswer)
      .mockResolvedValueOnce([])
    const list = usePagedList(load, { size: 2 })
    await list.start()
    // Page 2 fails first by `undefined`, then by a rejection, and at last comes back empty. A
    // failure does not move the number on, hence 1, 2, 2, 2.
    for (const phase of ['failed', 'failed', 'ended']) {
      await list.next()
      expect(list).toMatchObject({ rows: ['a', 'b'], phase })
    }
    expect(load.mock.calls.map(([{ num }]) => num)).toEqual([1, 2, 2, 2])
  })

  test.each(['id', 'uid', 'orderId'])('leaves out an %s that it has already', async (idField) => {
    // The icon's query changes with the page, as in signed addresses. Row 2 therefore has a
    // different text on pages 1 and 2 unless the query is ignored.
    const signed = (id: number, place: number) => ({
      [idField]: id,
      icon: `https://a.cn/${id}.png?t=${place}`,
    })
    // Page 2 adds only 3, and page 3 adds 4 and 5. Page 4 brings nothing new, which ends the list,
    // so the page with 6 is not requested in spite of five rounds.
    const pages = [[1, 2], [2, 3], [4, 5], [4, 5], [6]]
    const load = vi.fn(async ({ num }: ListPage) => pages[num - 1]!.map((id) => signed(id, num)))
    const list = usePagedList(load, { size: 2 })
    await list.start()
    for (let round = 0; round < 5; round++) await list.next()
    expect(list.rows.map((row) => row[idField])).toEqual([1, 2, 3, 4, 5])
    expect(list.phase).toBe('ended')
    expect(load).toHaveBeenCalledTimes(4)
  })

  test('keeps two learners with the same name and score, unless a whole page repeats', async () => {
    // With a null id, equal rows may be different learners. Page 2 brings the new "c", so its "b"
    // stays as well. Page 3 has nothing new and counts as a repeat.
    const pages = [
      ['a', 'b'],
      ['b', 'c'],
      ['b', 'c'],
    ]
    const load = async ({ num }: ListPage) => pages[num - 1]!.map((name) => ({ id: null, name }))
    const list = usePagedList(load, { size: 2 })
    await list.start()
    await list.next()
    await list.next()
    expect(list.rows.map(({ name }) => name).join('')).toBe('abbc')
    expect(list.phase).toBe('ended')
  })

  test('can wait for its first restart', async () => {
    const load = vi.fn(async () => ['a'])
    const list = usePagedList(load, { immediate: false })
    await list.start()
    expect(load).not.toHaveBeenCalled()
    await list.restart()
    expect(list.rows).toEqual(['a'])
  })

  test('reloads as far as the learner has read, even on the second try', async () => {
    let stored = ['a', 'b', 'c', 'd', 'e']
    let isUp = true
    const load = async ({ num, size }: ListPage) =>
      isUp ? stored.slice((num - 1) * size, num * size) : undefined
    const list = usePagedList(load, { size: 2 })
    await list.start()
    await list.next()
    // The new row pushes the others back by one, so the rows of every page change.
    stored = ['new', ...stored]
    isUp = false
    await list.refresh()
    expect(list).toMatchObject({ rows: ['a', 'b', 'c', 'd'], phase: 'failed' })
    isUp = true
    // After the failed refresh this loads pages 1 and 2 again instead of page 3. Appending page 3
    // now would add "d" a second time and leave out "new".
    await list.next()
    expect(list).toMatchObject({ rows: ['new', 'a', 'b', 'c'], phase: 'more' })
    await list.next()
    expect(list.rows).toEqual(stored)
  })

  test('refreshes all its pages at once, up to one that is short by now', async () => {
    const service = slowService()
    const list = usePagedList(service.load, { size: 1 })
    void list.start()
    for (const [place, row] of ['a', 'b', 'c'].entries()) {
      await settle()
      await service.calls[place]!.answer([row])
      void list.next()
    }
    // Three pages of one row have been read, so the refresh sends three requests without waiting
    // for one before the next.
    void list.refresh()
    await settle()
    expect(service.asked().slice(-3)).toEqual([1, 2, 3])
    const [first, second, third] = service.calls.slice(-3)
    // Page 3 fails and page 2 is empty, but the old rows stay until page 1 is in as well. The list
    // then ends at the short page 2, so the failure behind it does not matter.
    await third!.answer()
    await second!.answer([])
    expect(list.rows).toEqual(['a', 'b', 'c'])
    await first!.answer(['b'])
    expect(list).toMatchObject({ rows: ['b'], phase: 'ended' })
  })
})

test.each([
  ['what got no answer', noAnswer, 1],
  ['but not what only members get', failureOf({ code: 410000 }), 0],
])(
  'A list that starts again retries what has failed beside it, %s',
  async (_name, cause, retries) => {
    // The first call fails and later ones succeed. The second restart below thus finds nothing
    // left to retry, and the count stops at 2.
    const ask = vi.fn(async () => ({ code: 200, data: 7 })).mockRejectedValueOnce(cause)
    const figure = loadable(ask)
    const list = usePagedList(async () => ['a'], { size: 1, besides: [figure] })
    await Promise.all([figure.load(), list.start()])
    expect(ask).toHaveBeenCalledTimes(1)
    await list.next()
    expect(ask).toHaveBeenCalledTimes(1)
    await list.restart()
    await list.restart()
    expect(ask).toHaveBeenCalledTimes(1 + retries)
  },
)

test('A page that returns reloads what is beside its list only once', async () => {
  const ask = vi.fn(async () => ({ code: 200, data: 7 })).mockRejectedValueOnce(noAnswer)
  const figure = loadable(ask)
  const list = usePagedList(async () => ['a'], { besides: [figure] })
  await figure.load()
  // `figure.load` drops its old failure as soon as it is called. It does not merge with another
  // load, so a retry by the list as well would make three calls.
  await Promise.all([list.refresh(), figure.load()])
  expect(ask).toHaveBeenCalledTimes(2)
})

test('A list whose page has closed takes no more rows, and requests none', async () => {
  const service = slowService()
  const { made: list, close } = await onOpenPage(() => usePagedList(service.load, { size: 1 }))
  list.rows = ['a', 'b']
  // The page closes while this request is open. Its answer "c" must then neither replace the rows
  // nor lead to a request for page 2.
  void list.refresh()
  await settle()
  await close()
  await service.calls[0]!.answer(['c'])
  expect([list.rows, service.asked()]).toEqual([['a', 'b'], [1]])
})
