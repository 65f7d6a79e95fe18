/*
 * Checks what a start of the app takes over from the one before it. Two journeys first let a start
 * finish saving, then hold back the answers or the main script of the next one, and compare
 * positions before and after the release. The last follows a guest's choice of major through
 * registration.
 */
import type { Page } from 'playwright-core'
import { hold } from '../../browser/hold'
import { expect, journey } from '../../browser/journey'

/** Resolves when the disk contains what the home tab shows. */
const isKept = (page: Page) =>
  page.evaluate(
    () =>
      new Promise((resolve) => {
        const opening = indexedDB.open('learner')
        opening.addEventListener('success', () => {
          const asked = opening.result
            .transaction('storage')
            .objectStore('storage')
            .get('homeShown')
          // A missing record is tested as the text "undefined" and gives false, so the caller
          // polls on until the banner's shape is saved as a fraction.
          asked.addEventListener('success', () => resolve(/"bannerShape":0\./.test(asked.result)))
          // Closing waits for the running transaction, so the read above still completes.
          opening.result.close()
        })
      }),
  )

journey('A later start shows the home tab before any answer, and nothing jumps', async (help) => {
  const { page, open, signedIn, see, school } = help
  await signedIn()
  await open()
  await expect.poll(() => isKept(page)).toBe(true)

  const letThrough = await hold(page, /\/(api-pro|auth)\//)
  const body = { code: 500, msg: '名师暂不可查' }
  await school.order({ path: '/api-pro/school/teacher/top/list', body })
  await open()
  // The answers are held, so this name can come only from what was kept.
  await see('周敏')
  const place = () => page.getByText('精品课程').boundingBox()
  const before = await place()

  await letThrough()
  await see(body.msg)
  // The refusal must also remove the kept teachers, yet the heading checked below may not move.
  expect(await page.getByText('周敏', { exact: true }).count()).toBe(0)
  expect(await place()).toEqual(before)
})

journey(
  'The home tab shows before the code of the app, but not to the next member',
  async (help) => {
    const { page, open, signedIn, tap } = help
    const still = () => page.evaluate(() => localStorage.getItem('still'))
    await signedIn()
    await open()
    await expect.poll(still).toContain('近期直播')
    const place = await page.getByRole('heading', { name: '近期直播' }).boundingBox()

    const letThrough = await hold(page, /assets\/index-.*\.js/)
    // The load event cannot come while the script is held, so the journey goes on as soon as the
    // navigation is committed.
    await page.goto('/mobile/', { waitUntil: 'commit' })
    await expect.poll(() => page.locator('#still h2').first().boundingBox()).toEqual(place)
    await letThrough()
    await page.locator('#still').waitFor({ state: 'detached' })

    await open('/packages/me/pages/setting/setting')
    await tap('退出登录')
    await expect.poll(still).toBeNull()
  },
)

journey('A new member keeps the major that was chosen as a guest', async (help) => {
  const { page, open, tap, fill, at, see } = help
  await open()
  await tap('一级消防工程师')
  await tap('每日一练')
  await tap('使用手机号快捷登录/注册')
  await fill('输入手机号码', '13700002222')
  await fill('请输入验证码', '202727')
  await tap('登录或注册')
  await tap('同意并登录')
  await at('/views/homes/home/home')
  await see('精品课程')
  // innerText fails if several buttons match, so this also proves that a single major is pressed.
  expect(await page.getByRole('button', { pressed: true }).innerText()).toBe('一级消防工程师')
})
