/*
 * Compares a paper of 1,000 questions with one of 20, in opening it, in swiping to the next
 * question and in tapping an option. Each sitting returns its times under the names of these
 * steps, and the medians over all rounds form one ratio per step.
 */
import { answering, examInfo } from '../../browser/steps/answering'
import { swipeOn } from '../../browser/drag'
import { median, times, type Bench } from '../bench'
import { timeTap } from '../measures'
import type { SlowPhone } from '../slowPhone'

const papers = { long: 1101699, short: 1101600 }
/**
 * The keys must match those that a sitting returns; the values complete the name of the figure.
 */
const steps = { opened: 'opened', swiped: 'swiped on', tapped: 'an option tapped' }
const rounds = 5

export default async function paperOfThousand({ onNewPhone, show }: Bench) {
  const taken = await onNewPhone(async (phone) => {
    await phone.signedIn()
    // The first opening also loads the page's code.
    await sit(phone, papers.short)
    const all = []
    // Long and short take turns, so a phone that slows down over time affects both alike.
    for (let round = 0; round < rounds; round++)
      all.push({ long: await sit(phone, papers.long), short: await sit(phone, papers.short) })
    return all
  })
  for (const step of Object.keys(steps) as (keyof typeof steps)[]) {
    // Five rounds give 5 times for opening, but 15 for swiping and for tapping.
    const of = (paper: keyof typeof papers) => median(taken.flatMap((round) => round[paper][step]))
    const figure = `paper of 1,000 questions ${steps[step]}, against 20`
    show(figure, times(of('long'), of('short')), 'at most 1.2 times')
  }
}

async function sit(phone: SlowPhone, paperId: number) {
  const { page, open, see } = phone
  const { slide, isAt } = answering(phone)
  await open(`${examInfo}?type=0&id=${paperId}`)
  await see('模拟考试')
  await page.waitForLoadState('networkidle')
  const opened = [await timeTap(phone, page.getByRole('button', { name: '模拟考试' }), '探测器')]
  const [swiped, tapped]: [number[], number[]] = [[], []]
  // Starts on question 1, and each pass answers one question and swipes to the next, up to
  // question 4.
  for (let number = 2; number <= 4; number++) {
    tapped.push(await timeTap(phone, slide.getByRole('radio').first()))
    swiped.push(await timeSwipe(phone))
    await isAt(number)
  }
  return { opened, swiped, tapped }
}

/** The milliseconds from lifting the finger to the next paint. */
async function timeSwipe({ page }: SlowPhone) {
  // Not awaited yet: the listener has to be waiting before the swipe lifts the finger.
  const painted = page.evaluate(async () => {
    const lifted = await new Promise<Event>((resolve) =>
      addEventListener('pointerup', resolve, { capture: true, once: true }),
    )
    await new Promise(requestAnimationFrame)
    // The first callback runs before its frame is painted, the second after that.
    await new Promise(requestAnimationFrame)
    return performance.now() - lifted.timeStamp
  })
  await swipeOn(page)
  return painted
}
