import { findPage } from '@/pages'
import { stringifyQuery } from './address'
import { historyEntry } from './historyEntry'
import type { Arrival, OpenPage } from './openPage'
import { historyPosition, isOwnStep, moveInHistory, ownStep, router } from './router'
import { getCurrentPages, open, returnTo, topPage } from './stack'

/** Steps run one after another, and the first one waits for the first page. */
let lastStep: Promise<unknown> = router.isReady().then(follow)
export function inTurn<Result>(step: () => Promise<Result>): Promise<Result> {
  const turn = lastStep.then(step)
  lastStep = turn.catch(() => {})
  return turn
}

/** Resolves when the pages have followed all steps so far, including those of the back key. */
export const pagesSettled = () => inTurn(async () => {})

/** The page that the current history entry stands for. */
export function arrival(): Arrival {
  const { path, query } = router.currentRoute.value
  const values = { ...query, ...history.state?.query } as Record<string, string>
  // The browser escapes non-ASCII characters; pages and shared links show them as they were
  // written.
  const text = stringifyQuery(values)
  return {
    definition: findPage(path)!,
    fullPath: text ? `${path}?${text}` : path,
    query: values,
    position: historyPosition(),
    entry: window.navigation?.currentEntry?.key,
    owner: history.state?.owner,
  }
}

router.afterEach((_to, _from, failure) => {
  if (!failure && !isOwnStep()) void inTurn(follow)
})

/** Brings the open pages in line with the history after a step of the browser's own buttons. */
async function follow() {
  const top = topPage()
  const here = arrival()
  if (!top) return open('replace', here)
  if (here.position > top.position) return open('push', here)
  if (here.position === top.position)
    return here.fullPath === top.fullPath ? undefined : open('replace', here)

  const target = getCurrentPages().findLast(({ position }) => position <= here.position)
  if (!target) return open('reLaunch', here)
  // The page of this entry was closed from below the others, so go on to the next one.
  await travelTo(target)
  await returnTo(target)
}

/** Moves the browser's history to the entry of an open page. */
export async function travelTo(page: OpenPage) {
  if (historyPosition() === page.position) return
  // By its key, an entry can be reached even past those that an embedded web page has added.
  const { entry } = page
  await moveInHistory(() =>
    entry
      ? window.navigation.traverseTo(entry).committed
      : history.go(page.position - historyPosition()),
  )
  if (historyPosition() === page.position) return
  // Browsers drop old entries, and a web page inside one of ours may have used the step itself.
  const { definition, query, owner } = page
  const noted = historyEntry(definition, query)
  await ownStep(() => router.replace({ ...noted, force: true, state: { ...noted.state, owner } }))
  Object.assign(page, { position: historyPosition(), entry: arrival().entry })
}
