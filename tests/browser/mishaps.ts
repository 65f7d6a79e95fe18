import type { Order } from '../../demo/control'
import { expect, type Help } from './journey'

/**
 * Lets the service handle the next request to `path`, which `deed` triggers, but keeps the answer
 * from the app. Resolves when the app can reach the service again.
 */
type Mishap = (
  help: Help,
  path: string,
  deed: () => Promise<void>,
  /** Runs while the app cannot find out what happened, if the mishap has such a phase. */
  meanwhile?: () => Promise<void>,
) => Promise<void>

const losing =
  (lose: Order['lose']): Mishap =>
  async ({ school }, path, deed) => {
    await school.order({ path, lose, times: 1 })
    await deed()
  }

const reloading =
  (late: Pick<Order, 'delay' | 'answerAfter'>): Mishap =>
  async ({ page, school }, path, deed) => {
    await school.order({ path, ...late, times: 1 })
    await deed()
    await expect.poll(() => school.requests(path)).not.toEqual([])
    await page.reload()
  }

const stayingAway: Mishap = async ({ page, tap, see, expectError }, path, deed, meanwhile) => {
  let isAway = false
  expectError(/ERR_FAILED/)
  await page.route('**/api-*/**', async (route) => {
    if (!isAway && route.request().url().includes(path)) {
      isAway = true
      await route.fetch()
    }
    await (isAway ? route.abort() : route.fallback())
  })
  await deed()
  await see(/结果尚未确认，请勿重复操作/)
  await see('重新查询')
  await meanwhile?.()
  isAway = false
  await page.unroute('**/api-*/**')
  await tap('重新查询')
}

export const mishaps = {
  'a broken line': losing(true),
  'a gateway’s page': losing('gateway'),
  'a hotel’s page': losing('hotel'),
  'a reload before the answer': reloading({ answerAfter: 30_000 }),
  'a reload before the service has acted': reloading({ delay: 4000 }),
  'a network that stays away': stayingAway,
} satisfies Record<string, Mishap>
