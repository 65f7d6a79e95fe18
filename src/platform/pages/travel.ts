import { findPage } from '@/pages'
import { stringifyQuery } from './address'
import type { OpenPage } from './openPage'
import { historyPosition, isOwnStep, ownStep, router } from './router'
import { getCurrentPages, open, returnTo, topPage, type Arrival } from './stack'

/** Steps wait for one another, and all of them for the first page. */
let lastStep: Promise<unknown> = router.isReady().then(follow)
export function inTurn<Result>(step: () => Promise<Result>): Promise<Result> {
  const turn = lastStep.then(step)
  lastStep = turn.catch(() => {})
  return turn
}

/** Ends when the pages have followed all steps so far, those of the back key too. */
export const pagesSettled = () => inTurn(async () => {})

/** What the history's current entry wants to show. */
export function arrival(): Arrival {
  const { path, query } = router.currentRoute.value
  const values = { ...query } as Record<string, string>
  // The browser escapes what is not ASCII; pages and shared links show it as it was written.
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

/** Lets the pages stand as the browser's own buttons left the history. */
async function follow() {
  const top = topPage()
  const here = arrival()
  if (!top) return open('replace', here)
  if (here.position > top.position) return open('push', here)
  if (here.position === top.position)
    return here.fullPath === top.fullPath ? undefined : open('replace', here)

  const target = getCurrentPages().findLast(({ position }) => position <= here.position)
  if (!target) return open('reLaunch', here)
  // The page that stood here was closed from under the others: go on to the one below it.
  await travelTo(target)
  await returnTo(target)
}

/** Moves the browser's history to where an open page stands. */
export async function travelTo(page: OpenPage) {
  if (historyPosition() === page.position) return
  await ownStep(() => move(page))
  if (historyPosition() === page.position) return
  // Browsers forget old entries, and a web page inside of ours may have taken the step for itself.
  const { definition, query } = page
  await ownStep(() => router.replace({ path: definition.path, query, force: true }))
  Object.assign(page, { position: historyPosition(), entry: arrival().entry })
}

/** For the router to hear of a step. An old browser does not say that it went elsewhere. */
const patience = 1000

async function move({ entry, position }: OpenPage) {
  let stop = () => {}
  const arrived = new Promise<unknown>((resolve) => (stop = router.afterEach(resolve)))
  const refused = new Promise<unknown>((resolve) => {
    const waitForRouter = () => setTimeout(resolve, patience)
    // By its name an entry is also reached past those that a web page inside of ours has added.
    if (entry) return window.navigation.traverseTo(entry).committed?.then(waitForRouter, resolve)
    history.go(position - historyPosition())
    waitForRouter()
  })
  await Promise.race([arrived, refused])
  stop()
}
