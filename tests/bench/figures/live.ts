/*
 * Weighs the code of the live room and of the replay, each on a new phone, and then times taps
 * while chat messages pour into a room. The room has to be open and flooded before the first tap
 * is timed.
 */
import { chapters, openLiveCourse, tapChapter } from '../../browser/steps/liveClass'
import { kilobytes, median, type Bench } from '../bench'
import { addedCode, timeTap } from '../measures'
import type { SlowPhone } from '../slowPhone'

/**
 * One message every 20 ms makes 50 a second. The counter gives each a different sender.
 */
const busyChat = `let number = 0
  setInterval(() => demoLive.emit('chat_message', { username: '同学' + ++number, msg: '讲得好[em2_15]' }), 20)`

async function tapsInBusyRoom(phone: SlowPhone) {
  await openLiveCourse(phone)
  await tapChapter(phone, chapters.slides)
  await phone.see('下一页讲容易混淆的地方')
  await phone.page.evaluate(busyChat)
  // Once the flood has displaced this message, the chat is busy enough to start timing.
  await phone.gone('下一页讲容易混淆的地方')
  const durations = []
  for (let round = 0; round < 15; round++)
    durations.push(await timeTap(phone, phone.page.getByLabel('表情', { exact: true })))
  return median(durations)
}

export default async function live({ onNewPhone, show }: Bench) {
  for (const [name, page] of [
    ['live room', 'player'],
    ['replay', 'replay'],
  ]) {
    // Without a login, the page loads all of its own code, and none of the vendor's.
    const address = `/packages/course/views/live/${page}`
    const size = await onNewPhone((phone) => addedCode(phone, address, '进入直播间失败,请重试'))
    show(`script and style that the ${name} adds`, kilobytes(size), 'at most 40 kB')
  }
  const answered = await onNewPhone(tapsInBusyRoom)
  show('a tap in a room with 50 messages a second', `${answered.toFixed()} ms`, 'at most 100 ms')
}
