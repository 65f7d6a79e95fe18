import { expect, journey } from '../../browser/journey'

// The kit's rule for enlarged pictures comes in a later sheet than its rule for all popups.
journey('A tapped picture fills the screen', async ({ page, open, tap }) => {
  await open('/packages/shop/pages/users/goods_comment_list/index?productId=1101')
  await tap(page.getByLabel('查看图片').first())
  const preview = page.locator('.van-image-preview')
  await expect.poll(() => preview.boundingBox()).toEqual({ x: 0, y: 0, width: 390, height: 844 })
  await expect
    .poll(async () => (await preview.locator('img').first().boundingBox())?.width)
    .toBe(390)
})
