import { fileOf, openChooser } from '../../browser/steps/downloads'
import { median, type Bench } from '../bench'
import type { SlowPhone } from '../slowPhone'

const file = fileOf(1110111)
const length = 12 * 1024 * 1024
/**
 * The school slows down both requests alike, because the browser's own throttling does not affect
 * workers.
 */
const unthrottled = { offline: false, latency: 0, downloadThroughput: -1, uploadThroughput: -1 }
const lesson = { path: file, length, bytesPerSecond: 9_000_000 / 8, times: 2 }

export default async function downloads({ onNewPhone, show }: Bench) {
  const shares = []
  for (let round = 0; round < 3; round++) shares.push(await onNewPhone(shareOfBareFetch))
  const figure = 'download of a lesson, against a bare fetch'
  show(figure, `${median(shares).toFixed(2)} of its throughput`, 'at least 0.9')
}

/**
 * Measures the download from the moment its address is known until the page says that it is done.
 */
async function shareOfBareFetch(phone: SlowPhone) {
  const { page, school } = phone
  await phone.signedIn()
  await openChooser(phone)
  await page.waitForLoadState('networkidle')
  await phone.devtools.send('Network.emulateNetworkConditions', unthrottled)
  await school.order(lesson)

  const bare = await page.evaluate(async (address) => {
    const began = performance.now()
    await (await fetch(address, { cache: 'no-store' })).body!.pipeTo(new WritableStream())
    return performance.now() - began
  }, file)

  const addressKnown = page.waitForResponse(/playSourceUrl/).then(() => performance.now())
  await phone.tap('课程导学：这门课怎么学')
  await page.waitForFunction(() => document.body.textContent.includes('下载完成'), null, {
    timeout: 60_000,
  })
  return bare / (performance.now() - (await addressKnown))
}
