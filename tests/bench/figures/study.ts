import { kilobytes, type Bench } from '../bench'
import { addedCode, timeTap } from '../measures'

const tab = '/views/study/study'

export default async function study({ onNewPhone, show }: Bench) {
  await onNewPhone(async (phone) => {
    const { page, signedIn } = phone
    await signedIn()
    const size = await addedCode(phone, tab, '听课记录')
    show('script and style that the study tab adds', kilobytes(size), 'at most 40 kB')

    // The phone has the tab's code now, but this start has not drawn it yet.
    await page.goto('/mobile/', { waitUntil: 'networkidle' })
    const time = await timeTap(phone, page.getByText('学习', { exact: true }).last(), '学习数据')
    show('tap on the study tab to its first paint', `${time.toFixed()} ms`, 'at most 100 ms')
  })
}
