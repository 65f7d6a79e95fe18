import { examInfo } from '../../browser/steps/answering'
import { expect, journey } from '../../browser/journey'

journey(
  'What is tapped twice on purpose acts twice',
  async (help) => {
    const { page, open, at, tap, tapTwice, signedIn } = help
    await signedIn()
    await open('/packages/shop/pages/goods_details/index?id=1102')
    await tap('加入购物车')
    await tapTwice('增加', 200)
    await expect.poll(() => page.getByLabel('购买数量').inputValue()).toBe('3')

    await open('/packages/exam/history/history?type=3')
    const paper = /《基础知识》真题及解析（A卷）$/
    await tap(paper)
    await at(examInfo)
    // A double tap on the arrow is one step back, and two taps are two.
    await tapTwice('返回', 150)
    await tap(paper)
    await at(examInfo)
    await tapTwice('返回', 450)
    await at('/views/homes/home/home')
  },
  { atLearnersPace: true },
)
