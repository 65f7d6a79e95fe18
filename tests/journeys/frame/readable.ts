import { expect, journey } from '../../browser/journey'
import { unreadable } from '../../browser/readable'

/** The address, a text that shows once the page has loaded, and the button of a sheet on it. */
const screens: [name: string, address: string, content: string | RegExp, opener?: string][] = [
  ['The home tab', '/', '专业师资'],
  ['The question bank', '/views/exam/home/home', '真题库'],
  ['My courses', '/packages/me/views/myCourse/myCourse', /^已学\d+%$/],
  ['A course', '/packages/course/views/courseInfo/courseInfo?id=11101', '课程介绍'],
  ['A product’s picker', '/packages/shop/pages/goods_details/index?id=1101', /^库存/, '加入购物车'],
]

for (const [name, address, content, opener] of screens)
  journey(`${name} can be read in every theme`, async ({ page, open, see, tap, signedIn }) => {
    await signedIn()
    await open(address)
    await see(content)
    if (opener) {
      await tap(opener)
      await page.getByRole('dialog').waitFor()
    }
    expect(await unreadable(page)).toEqual([])
  })
