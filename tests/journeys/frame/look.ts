/*
 * Measures the look of pages in the browser itself: contrast, glyph widths, positions, scroll
 * offsets and opacity. Functions handed to evaluate run inside the page, so they get values as
 * arguments and cannot use the variables of this module. Running animations are finished before a
 * style is read, or the read is polled, because a value taken midway would be wrong.
 */
import type { Locator } from 'playwright-core'
import { themeColors } from '../../../src/store/themeColors'
import { expect, journey } from '../../browser/journey'
import { topPage } from '../../browser/onPage'
import { courseCheckout } from '../../browser/steps/checkout'

/** Runs in the browser. Returns the contrast of white text on a button in one theme. */
function contrastIn(button: Element, theme: string) {
  document.documentElement.className = `theme-${theme}`
  // A colour transition started by the new class would otherwise still report a shade between two
  // themes.
  for (const change of button.getAnimations()) change.finish()
  const canvas = new OffscreenCanvas(1, 1).getContext('2d')!
  // Painting one pixel turns any notation of a CSS colour into plain bytes from 0 to 255.
  canvas.fillStyle = getComputedStyle(button).backgroundColor
  canvas.fillRect(0, 0, 1, 1)
  // Undoes the sRGB curve, as luminance is a sum of linear light: a byte of 255 gives 1, and 128
  // gives about 0.22.
  const [red, green, blue] = [...canvas.getImageData(0, 0, 1, 1).data].map(
    (share) => ((share / 255 + 0.055) / 1.055) ** 2.4,
  )
  // The WCAG contrast ratio with white, whose luminance is 1. A white button would give 1.05 /
  // 1.05 = 1, a black one about 20.7.
  return 1.05 / (0.2126 * red! + 0.7152 * green! + 0.0722 * blue! + 0.05)
}

journey('White text can be read on a button in every theme', async ({ page, open }) => {
  await open('/packages/shop/pages/users/login/index')
  const button = page.getByRole('button', { name: '立即登录' })
  for (const theme of Object.keys(themeColors))
    expect(await button.evaluate(contrastIn, theme), theme).toBeGreaterThanOrEqual(3)
})

journey('Both signs of money are drawn alike, in words and in figures', async ({ page, open }) => {
  await open('/packages/shop/pages/goods_details/index?id=1101')
  const widths = await page.evaluate(async () => {
    const canvas = new OffscreenCanvas(1, 1).getContext('2d')!
    const found = []
    for (const [weight, token] of [
      [400, '--font'],
      [600, '--font-figures'],
    ] as const) {
      // A canvas does not resolve CSS variables, so the token's value is read from the body first.
      canvas.font = `${weight} 100px ${getComputedStyle(document.body).getPropertyValue(token)}`
      // Fonts can be split by character, so both signs are named; without the wait a fallback font
      // might be measured.
      await document.fonts.load(canvas.font, '¥￥')
      found.push(canvas.measureText('¥').width, canvas.measureText('￥').width)
    }
    return found
  })
  // The widths come in pairs, half-width sign then full-width sign: 0 and 1 for the words, 2 and 3
  // for the figures.
  expect([widths[0], widths[2]]).toEqual([widths[1], widths[3]])
})

journey('On a tablet the app stands in a phone-wide column', async ({ page, open }) => {
  await page.setViewportSize({ width: 768, height: 1024 })
  await open()
  // The column is centred: (768 - 430) / 2 = 169.
  expect(await page.locator('[data-page]').boundingBox()).toMatchObject({ x: 169, width: 430 })
})

journey('A scrolled tab keeps its place, and a bar that leads to other majors', async (help) => {
  const { page, open, see, tap, at } = help
  await open()
  await see('专业师资')
  const teachers = topPage(page, '/views/homes/home/home').getByText('专业师资')
  await teachers.scrollIntoViewIfNeeded()
  const place = await teachers.boundingBox()
  // Two rounds, so that a small shift on each return would add up and show.
  for (const tab of ['选课', '首页', '选课', '首页']) await tap(tab)
  await expect.poll(() => teachers.boundingBox()).toEqual(place)
  await tap(page.locator('.major-bar').getByText('消防设施操作员'))
  await at('/packages/course/views/majors/newMajors')
  await tap('一级消防工程师')
  await tap('立即开始学习')
  await see('一级消防工程师考前十天冲刺密训营')
  const scroller = topPage(page, '/views/homes/home/home').locator('.scroller').first()
  // A new major brings other content, so here the tab must start at the top instead of keeping its
  // place.
  expect(await scroller.evaluate(({ scrollTop }) => scrollTop)).toBe(0)
})

journey('On a short page the fading bar does not stop halfway', async ({ page, open, see }) => {
  await page.setViewportSize({ width: 390, height: 640 })
  await open('/packages/home/pages/teacherInfo/teacherInfo?teacherId=301')
  await see('更多课程')
  await page.locator('.scroller').evaluate((scroller) => scroller.scrollTo(0, 70))
  const ground = page.locator('.navigation-bar .ground')
  await expect.poll(() => ground.evaluate((box) => getComputedStyle(box).opacity)).toBe('1')
})

journey('A web page without a title and a guide without a major read well', async (help) => {
  const { page, open, see, school } = help
  await open('/packages/shop/pages/users/web_page/index')
  await see('Tavmo')

  const data = { orgDeptId: 697, majors: [], orgConfig: { orgDeptId: 697 } }
  await help.remember({ startFlag: true })
  await school.order({ path: '/api-pro/school/org/getOrgInfo', body: { code: 200, data } })
  const body = { code: 200, data: [{ year: 2027 }] }
  await school.order({ path: '/api-pro/school/org/getTimeAxis', body })
  await open('/packages/home/pages/examination/examination')
  await see('无内容')
  expect(await page.locator('.guide-head').innerText()).toBe('考试报考指南')
})

/** Runs in the browser. How many of the pressed elements have dimmed. */
function dimmed() {
  for (const change of document.getAnimations()) change.finish()
  // :active also matches the ancestors of the pressed element, so a button that dims inside a
  // dimming row would count as 2.
  const pressed = [...document.querySelectorAll(':active')]
  return pressed.filter((element) => getComputedStyle(element).opacity !== '1').length
}

journey(
  'What is pressed dims once, but no text field and no disabled button',
  async ({ page, open, signedIn }) => {
    await signedIn()
    const press = async (target: Locator) => {
      await target.hover()
      await page.mouse.down()
      // Counted while the mouse button is held, because :active ends with its release.
      const count = await page.evaluate(dimmed)
      await page.mouse.up()
      return count
    }
    await open(courseCheckout)
    expect(await press(page.getByPlaceholder('请添加备注（150字以内）'))).toBe(0)
    expect(await press(page.getByRole('checkbox'))).toBe(1)

    await open('/packages/shop/pages/users/user_address_list/index')
    expect(await press(page.getByText('林小满').first())).toBe(0)
  },
  { mouse: true },
)
