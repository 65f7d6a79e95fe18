/*
 * Checks the outline of a focused button twice: after a return by touch, when it must not show,
 * and after movement by keyboard, when it must.
 */
import { expect, journey } from '../../browser/journey'

const pages = '/packages/shop/pages'

journey('A finger that has typed finds no ring around the button it left', async (help) => {
  const { page, open, at, tap } = help
  const search = page.getByRole('button', { name: '搜索商品' })
  const outline = () => search.evaluate((button) => getComputedStyle(button).outlineStyle)
  await open(`${pages}/goods_details/index?id=1101`)
  await tap(search)
  await at(`${pages}/goods_search/index`)
  await tap(page.getByPlaceholder('点击搜索商品'))
  // The key presses matter and not the text, which is deleted again. They make the browser see a
  // keyboard in use shortly before the return.
  await page.keyboard.type('书')
  await page.keyboard.press('Backspace')
  await page.goBack()
  await at(`${pages}/goods_details/index`)
  // The focus has to be back first. A button without focus would have no outline either, and the
  // next check would prove nothing.
  await expect.poll(() => search.evaluate((button) => button.matches(':focus'))).toBe(true)
  expect(await outline()).toBe('none')

  // One step away and one back end at the same button, now reached by keyboard.
  await page.keyboard.press('Tab')
  await page.keyboard.press('Shift+Tab')
  expect(await outline()).toBe('solid')
})
