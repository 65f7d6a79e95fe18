/*
 * Aborts the requests to the main service and checks that the learner can still reach the offline
 * videos, come back to the notice and move on to another server. The address of that server
 * reaches the app as an encrypted list, served in place of a picture.
 */
import { encryptDes } from '../../../src/util/cipher'
import { journey } from '../../browser/journey'

const notice = '网络异常，请检查好网络再加载试试'
const nextServer = 'https://second.example'

journey('Without an answer there are saved courses and the next server', async (help) => {
  const { page, open, see, gone, tap, expectError } = help
  const servers = encryptDes(JSON.stringify([{ url: nextServer }]), 'qelun')
  await page.route('**/tavmo.jpg', (route) => route.fulfill({ body: servers }))
  await page.route('**/api-pro/**', (route) => route.abort())
  expectError(/Failed to load resource/)
  await open()
  await see(notice)

  await tap('去看离线视频')
  await gone(notice)
  await page.goBack()
  await see(notice)

  // The wait is for the request and not for an answer, so nothing has to exist at the second
  // address.
  const moved = page.waitForRequest((request) => request.url().startsWith(nextServer))
  await tap(page.getByRole('button', { name: '重新加载' }))
  await moved
})
