/*
 * Times the tap to the next page, and checks whether memory grows as pages open and close.
 * Everything shares one phone, because the pages add up: 2 in `openFirst` and 3 more make 5, and
 * another 45 make 50.
 */
import { median, type Bench } from '../bench'
import { memory, openAndClose, openFirst } from '../nextPage'

const megabytes = (bytes: number) => `${(bytes / 1e6).toFixed(1)} MB`

export default ({ onNewPhone, show }: Bench) =>
  onNewPhone(async (phone) => {
    await openFirst(phone)
    await openAndClose(phone, 3)
    const early = await memory(phone)
    const durations = await openAndClose(phone, 45)
    const late = await memory(phone)
    show('tap to the next page', `${median(durations.slice(0, 30)).toFixed()} ms`, 'at most 100 ms')
    const growth = `${(late / early).toFixed(2)} times (${megabytes(early)} to ${megabytes(late)})`
    show('memory after 50 pages, against 5', growth, 'at most 1.2 times')
  })
