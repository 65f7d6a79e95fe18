/*
 * Follows an application to study again, in its long form behind the list of agreements and in the
 * short form that an address opens directly. Both collect pictures first and send a form whose
 * fields are read back from the school's requests. The later journeys use the short form to try
 * out the upload itself: tall, unreadable, refused and very large pictures. Some of them replace
 * functions of the browser, so the order of the replacement and the picking matters.
 */
import type { Route } from 'playwright-core'
import { expect, journey, type Help } from '../../browser/journey'
import { pick } from '../../browser/pick'

const list = '/packages/me/views/agreement/agreement'
const apply = '/api-pro/school/member/agreement/reSignAgreement'

/**
 * The bodies are form data, so ids come back as strings, such as `'801'`. The result has one entry
 * for each request, and matching it against a list of one also proves that nothing else was sent.
 */
const sent = async ({ school }: Help) =>
  (await school.requests(apply)).map(({ body }) => Object.fromEntries(new URLSearchParams(body)))

journey('A member applies to study again and follows the application', async (help) => {
  const { page, open, tap, see, gone, at, signedIn } = help
  // Pages underneath the current one may still hold pictures, so hidden ones are left out of the
  // count.
  const pictures = page.getByAltText('已上传的图片').filter({ visible: true })
  await signedIn()
  await open(`${list}?active=0`)
  await tap('申请重学')
  await tap('申请重学政策')
  await see('四、重学保障')
  await page.goBack()

  // Four pictures are offered and three are taken. At that limit the button for adding disappears.
  await pick(help, '添加图片', 'a.png', 'b.png', 'c.png', 'd.png')
  await expect.poll(() => pictures.count()).toBe(3)
  await gone('添加图片')
  // Two pictures remain, the number that the submitted application has to show further down.
  await tap(page.getByLabel('删除图片').first())
  // Without a region this sends nothing.
  await tap('提交申请')
  await tap('请选择')
  await see('雨花区')
  await tap('确认')
  // The picker has to be closed before the next tap, or it could still cover the button.
  await gone('确认')
  await tap('提交申请')
  await at(list)
  expect(await sent(help)).toMatchObject([
    { treatyId: '801', examArea: '湖南省', phonenumber: '', cardNumber: '430111199603180024' },
  ])

  await gone('申请重学')
  await tap(page.getByText('审核中').first())
  await see('实操专项班学习协议')
  await expect.poll(() => pictures.count()).toBe(2)
  await page.goBack()
  await tap('审核失败')
  await see(/请联系客服核实/)
  await gone('审核中')
  await tap('联系客服')
  await see('咨询客服')
})

journey('The short application names what it lacks, and sends the last picture', async (help) => {
  const { page, open, tap, see, fill, signedIn } = help
  await signedIn()
  // The province from the address becomes the region of the application, as the request at the end
  // shows.
  await open('/packages/course/pages/resign/resign?treatyId=801&orderId=5003&province=湖北省')
  await tap('提交申请')
  await see('请输入11位手机号码')
  await fill('请输入您的手机号码', '13800138000')
  await tap('提交申请')
  await see('请添加报考证明')
  await pick(help, '添加图片', 'a.png')
  await page.locator('img[src$="a.png"]').waitFor()

  // The route handler is the promise's own resolver, so the upload is caught and stays open until
  // `continue` is called. It is registered after the first picture has arrived and therefore
  // catches the second.
  const upload = new Promise<Route>((hold) => void page.route('**/uploadIcon', hold))
  await pick(help, '添加图片', 'b.png')
  await see('上传中')
  await tap('提交申请')
  await see('正在上传，请稍候')
  await (await upload).continue()
  await page.locator('img[src$="b.png"]').waitFor()
  await tap('提交申请')
  // The expression allows no comma, so the field holds one address. The second picture has
  // replaced the first instead of being added to it.
  await expect
    .poll(() => sent(help))
    .toMatchObject([{ examArea: '湖北省', certificate: expect.stringMatching(/^[^,]+b\.png$/) }])
})

journey('A long screenshot arrives with its text, and a broken photo is refused', async (help) => {
  const { page, open, see, signedIn, school } = help
  // The function is turned into text and runs in the page, so it must not use anything from this
  // module. It has to be registered before the app loads.
  await page.addInitScript(refuseToDecode)
  await signedIn()
  await open('/packages/course/pages/resign/resign?treatyId=801&orderId=5003')
  const drawn = await page.evaluate(() => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 1080, height: 9600 })
    canvas.getContext('2d')!.fillText('报考成功', 100, 100)
    return canvas.toDataURL().split(',')[1]!
  })
  await pick(help, '添加图片', { name: 'long.png', buffer: Buffer.from(drawn, 'base64') })
  const arrived = page.getByAltText('已上传的图片')
  await arrived.waitFor()
  // A width of 1080 means that the tall picture was not shrunk, which would make its text
  // unreadable. `naturalWidth` is read without `decode()`, because that call rejects on this page.
  await expect
    .poll(() => arrived.evaluate((picture: HTMLImageElement) => picture.naturalWidth))
    .toBe(1080)

  // Four letters instead of an image, so there is nothing that the browser could draw.
  await pick(help, '添加图片', { name: 'broken.png', buffer: Buffer.from('heic') })
  await see('无法读取这张图片，请换成 JPG 或 PNG 格式')

  await school.order({ path: '/api-pro/common/uploadIcon', status: 413, times: 1 })
  await pick(help, '添加图片', 'a.png')
  await see('文件过大，请缩小后再上传')
  // Neither the unreadable nor the refused picture has been added, and the one that arrived first
  // is still there.
  expect(await arrived.count()).toBe(1)
})

journey(
  'A scan arrives smaller, or as it is if the phone has no memory to draw it',
  async (help) => {
    const { page, open, signedIn } = help
    await signedIn()
    await open('/packages/course/pages/resign/resign?treatyId=801&orderId=5003')
    // Random grain hardly compresses, which makes this a large file. Each fourth byte is the
    // opacity and is set to 255, so the scan has no transparent spots.
    const scan = await page.evaluate(() => {
      const canvas = Object.assign(document.createElement('canvas'), { width: 2000, height: 1200 })
      const surface = canvas.getContext('2d')!
      const grain = surface.createImageData(2000, 1200)
      for (let at = 0; at < grain.data.length; at++)
        grain.data[at] = at % 4 === 3 ? 255 : Math.random() * 255
      surface.putImageData(grain, 0, 0)
      surface.fillStyle = '#fff'
      surface.fillRect(900, 0, 200, 1200)
      return canvas.toDataURL().split(',')[1]!
    })
    const arrived = page.getByAltText('已上传的图片')
    // The first round expects the scan reduced from 2000 to 1920 pixels. Before the second round
    // `drawImage` stops drawing, and the original has to arrive at its full 2000.
    for (const width of [1920, 2000]) {
      await pick(help, '添加图片', { name: 'scan.png', buffer: Buffer.from(scan, 'base64') })
      await expect
        .poll(() => arrived.evaluate((picture: HTMLImageElement) => picture.naturalWidth))
        .toBe(width)
      await page.evaluate(() => {
        CanvasRenderingContext2D.prototype.drawImage = () => {}
      })
    }
  },
)

/** Runs in the browser. Older phones do this for a photo of 50 megapixels, although they can draw it. */
function refuseToDecode() {
  // The original is kept so that the replacement can wait for it. A broken picture still fails
  // with its own error, and a good one fails only after it has been loaded.
  const { decode } = HTMLImageElement.prototype
  HTMLImageElement.prototype.decode = async function () {
    await decode.call(this)
    throw new DOMException('The source image cannot be decoded', 'EncodingError')
  }
}
