/*
 * Runs `useClaim` on a page against a faked school and checks when a claim counts as granted,
 * refused or still in doubt. `offer` signs in member 7, opens the page and separates the claims
 * sent by POST from the questions about the course. The later tests change the member, the page or
 * the school's answer while a claim is open, since each of these decides whether `claimed` may
 * run.
 */
import { expect, test, vi } from 'vitest'
import { onOpenPage } from '@tests/unit/openPage'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { toast } from '@/platform/feedback'
import { useRootStore } from '@/store'
import { useClaim } from './claimCourse'

vi.mock('@/platform/feedback')

/**
 * An HTML error page in place of the school's JSON, which leaves it open whether the claim went
 * through.
 */
const gateway = () => new Response('<html>', { status: 504 })
const course = (useStatus: number) => ({ code: 200, data: { useStatus } })
const signIn = (userId: number) => (useRootStore().userInfo = { userId })

async function offer(claim: () => unknown, info: () => unknown) {
  await startPhone({ token: 'token', userInfo: { userId: 7 } })
  const calls = answerWith(({ method }) => (method === 'POST' ? claim() : info()))
  // The mocked toast is shared by all tests, so a message from an earlier case would otherwise
  // count as this one's `lastCall`.
  vi.mocked(toast).mockClear()
  const claimed = vi.fn()
  const { made, close } = await onOpenPage(() => useClaim(12, { claimed }))
  const sent = () => calls.filter(({ method }) => method === 'POST').map(({ body }) => body)
  return { ...made, close, claimed, sent, claims: () => sent().length }
}

// Only a status of 0, as number or text, counts as a refusal, and even then a course with
// `useStatus` 2 is already the member's. Null data or an empty status counts as a success.
test.each([
  [{ code: 200, data: { status: 1 } }, 0, true, undefined],
  [{ code: 200, data: null }, 0, true, undefined],
  [{ code: 200, data: { status: '' } }, 0, true, undefined],
  [{ code: 200, data: { status: 0 } }, 0, false, '领取失败！'],
  [{ code: 200, data: { status: '0' } }, 0, false, '领取失败！'],
  [{ code: 200, data: { status: 0 } }, 2, true, undefined],
  [{ code: 500, msg: '该课程需要购买' }, 0, false, '该课程需要购买'],
  [gateway(), 2, true, undefined],
  [gateway(), 0, false, expect.any(String)],
])('The answer %j with the course at %i means claimed: %s', async (answer, status, is, said) => {
  const { claimCourse, claimed, claiming } = await offer(
    () => answer,
    () => course(status),
  )
  await claimCourse(12)
  expect(claimed).toHaveBeenCalledTimes(Number(is))
  expect(vi.mocked(toast).mock.lastCall?.[0]).toEqual(said)
  expect(claiming.isUnsure).toBe(false)
})

test('No second claim goes out before the school has confirmed or denied the first', async () => {
  let info: object = { code: 500, msg: '服务繁忙' }
  const { claimCourse, claimed, claiming, claims } = await offer(gateway, () => info)
  await claimCourse(12)
  await claimCourse(12)
  expect([claiming.isUnsure, claims()]).toEqual([true, 1])
  // Now the school confirms ownership, so the third tap settles the open claim: `claimed` runs
  // once with 12, and the count of POSTs stays at 1.
  info = course(2)
  await claimCourse(12)
  expect([claiming.isUnsure, claims(), claimed.mock.calls]).toEqual([false, 1, [[12]]])
})

test('A self-study learner claims a course for the region of their major', async () => {
  const { claimCourse, sent } = await offer(
    () => ({ code: 200 }),
    () => course(2),
  )
  Object.assign(useRootStore(), { isZk: true, adress: { label: '湖南', value: 43 } })
  await claimCourse(12)
  expect(sent()).toMatchObject([{ courseId: 12, regionId: 43 }])
})

test('An answer that arrives after the page has closed opens nothing', async () => {
  // The page closes while the claim is being answered. `page` is read only when the claim runs, by
  // which time `offer` has returned.
  const page = await offer(
    (): unknown => page.close().then(() => ({ code: 200 })),
    () => course(2),
  )
  await page.claimCourse(12)
  expect([page.claims(), page.claimed.mock.calls]).toEqual([1, []])
})

test.each([
  ['answer', { code: 200 }],
  ['lost answer', gateway()],
])('The %s to one member’s claim gives the next member nothing', async (_, answer) => {
  // The member changes from 7 to 8 before the answer is returned, so the id noted at sending no
  // longer matches the store.
  const page = await offer(
    () => (signIn(8), answer),
    () => course(2),
  )
  await page.claimCourse(12)
  expect([page.claimed.mock.calls, page.claiming.isUnsure]).toEqual([[], false])
})

test('A page that another member has seen still finds out for the member in doubt', async () => {
  let info: object = { code: 500, msg: '服务繁忙' }
  const { claimCourse, claimed, claiming } = await offer(gateway, () => info)
  await claimCourse(12)
  // The doubt belongs to member 7, so it does not show for 8 but has to survive until 7 returns.
  signIn(8)
  await claiming.findOut()
  expect(claiming.isUnsure).toBe(false)
  signIn(7)
  info = course(2)
  await claiming.findOut()
  expect(claimed.mock.calls).toEqual([[12]])
})
