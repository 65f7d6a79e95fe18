import type { Locator } from 'playwright-core'
import type { PagePath } from '../../src/pages'
import { expect, journey, type Help } from './journey'
import { beforeApp } from './phone'

/** A button that starts a deed, and the requests that a double tap may cause. */
export interface DoubleTap {
  /** The address of the button's page, and any steps before the tap. */
  on: string
  prepare?: (help: Help) => Promise<unknown>
  button: string | ((help: Help) => Locator)
  /** The page that the first tap opens, or a text that it brings up. */
  opens?: PagePath
  brings?: string | RegExp
  /** The request that does the deed, and whether the first tap already sends it. */
  deed: string
  times?: 0 | 1
  account?: string
  /** On a taller phone, the button that the first tap brings up lies right under the finger. */
  tall?: true
}

const tallPhone = { width: 411, height: 990 }

export function doubleTaps(cases: Record<string, DoubleTap>) {
  for (const [name, tapped] of Object.entries(cases))
    journey(
      `A double tap ${name}`,
      async (help) => {
        if (tapped.tall) await help.page.setViewportSize(tallPhone)
        for (const apart of [200, 350, 500]) await tapTwice(help, tapped, apart)
      },
      { atLearnersPace: true },
    )
}

async function tapTwice(help: Help, tapped: DoubleTap, apart: number) {
  const { on, prepare, button, opens, brings, deed, times = 0, account } = tapped
  const { page, school, signedIn, open, at, see } = help
  // Start each time with a new school, where nobody has done it yet.
  await page.goto(beforeApp)
  await school.close()
  await signedIn(account)
  await open(on)
  await prepare?.(help)
  await help.tapTwice(typeof button === 'function' ? button(help) : button, apart)
  if (opens) await at(opens)
  if (brings) await see(brings)
  if (times) await expect.poll(() => school.requests(deed)).not.toEqual([])
  // Any request of the second tap goes out before this one.
  await page.request.get(beforeApp)
  expect(await school.requests(deed), `${apart} ms apart`).toHaveLength(times)
}

/** The first element on the page with exactly this text. */
export const first =
  (text: string) =>
  ({ page }: Pick<Help, 'page'>) =>
    page.getByText(text, { exact: true }).first()
