/*
 * The counterpart to the tables of double taps: taps that the learner means separately must both
 * count. The first journey raises a quantity and goes back through the history, with gaps chosen
 * on either side of what counts as one double tap. The second checks a control that appears under
 * the finger and is pressed again on purpose.
 */
import { examInfo } from '../../browser/steps/answering'
import { expect, journey } from '../../browser/journey'
import { pressTwice } from '../../browser/onPage'
import { playing } from '../../browser/steps/video'

journey(
  'Two taps on purpose act twice',
  async (help) => {
    const { page, open, at, tap, tapTwice, signedIn } = help
    await signedIn()
    await open('/packages/shop/pages/goods_details/index?id=1102')
    await tap('加入购物车')
    // Two taps 200 ms apart are both counted here, so the quantity goes from 1 to 3.
    await tapTwice('增加', 200)
    await expect.poll(() => page.getByLabel('购买数量').inputValue()).toBe('3')

    await open('/packages/exam/history/history?type=3')
    const paper = /《基础知识》真题及解析（A卷）$/
    await tap(paper)
    await at(examInfo)
    // A double tap on the arrow goes back one step, and two separate taps go back two.
    await tapTwice('返回', 150)
    await tap(paper)
    await at(examInfo)
    // At 450 ms both taps count: the first leads to the list and the second to the home page.
    await tapTwice('返回', 450)
    await at('/views/homes/home/home')
  },
  { atLearnersPace: true },
)

journey(
  'The button for full screen accepts the tap right after the one that shows it',
  async (help) => {
    const { page, open, gone, signedIn } = help
    const stage = page.locator('.player-stage')
    await signedIn()
    await open('/packages/course/views/coursePlay/coursePlay?id=11177')
    await playing(page)
    // The controls have to be hidden again, or the first press would already hit the button.
    await gone('全屏')
    const { x, y, width, height } = (await stage.boundingBox())!
    // The spot lies 22 px in from the right and bottom edges of the player. The first press shows
    // the controls and the second, 450 ms later, hits the button.
    await pressTwice(page, { x: x + width - 22, y: y + height - 22 }, 450)
    await expect.poll(async () => (await stage.boundingBox())!.height).toBe(844)
  },
  { atLearnersPace: true },
)
