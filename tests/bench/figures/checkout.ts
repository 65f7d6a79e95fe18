/*
 * Weighs the code that the shop's checkout adds to the first tab's, then times the tap that leads
 * from a product to it. Both happen on one phone, signed in beforehand.
 */
import { kilobytes, median, type Bench } from '../bench'
import { addedCode, timeTap } from '../measures'

const course = 'isFromCourse=1&productId=511402&attrValueId=51140201'

export default async function checkout({ onNewPhone, show }: Bench) {
  await onNewPhone(async (phone) => {
    const { page, see, signedIn } = phone
    await signedIn()
    const address = `/packages/shop/pages/users/order_confirm/index?${course}`
    const size = await addedCode(phone, address, '立即结算')
    show('script and style of the checkout', kilobytes(size), 'at most 50 kB')

    await page.goto('/mobile/packages/shop/pages/goods_details/index?id=1102')
    const buy = page.getByRole('button', { name: '立即购买' })
    // This first tap only brings up the quantity. The timed taps on the same button then go on to
    // the checkout, and going back makes the button ready for another.
    await buy.tap()
    await see('数量')
    const taps = []
    for (let round = 0; round < 6; round++) {
      // The app counts taps in quick succession as one.
      await page.waitForTimeout(1000)
      taps.push(await timeTap(phone, buy, '合计:￥57.00'))
      await page.goBack()
    }
    // The first tap has loaded the code.
    const time = median(taps.slice(1)).toFixed()
    show('tap on 立即购买 until the checkout shows its sum', `${time} ms`, 'at most 600 ms')
  })
}
