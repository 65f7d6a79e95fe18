/*
 * Runs five minutes of failing service on a simulated clock and counts how often an unsent answer
 * is tried again.
 */
import { expect, journey } from '../../browser/journey'
import { answering, freshPaper, sentTo } from '../../browser/steps/answering'

journey('An answer survives an outage of five minutes, and seldom asks during it', async (help) => {
  const { page, open, tap, signedIn, school } = help
  const { choose, isAt } = answering(help)
  const sent = async () => (await sentTo(school, 'paper/addAnswerLog')).length
  const pass = async (seconds: number) => {
    for (let second = 0; second < seconds; second += 5) {
      await page.clock.runFor(5000)
      // The disk and the school do not run faster.
      await page.waitForTimeout(50)
    }
  }
  await page.clock.install()
  await signedIn()
  await open(freshPaper)
  await tap('练习模式')
  await isAt(1)
  await school.order({ path: '/api-pro/exam/', status: 502 })
  await choose('不应小于0.5m')
  await expect.poll(sent).toBe(1)
  await pass(300)
  // Fewer than 12 tries in 300 seconds means more than 25 seconds for each on average.
  expect(await sent()).toBeGreaterThan(4)
  expect(await sent()).toBeLessThan(12)

  await school.reset()
  await pass(75)
  // The reset emptied the count, so this is the one try that got through.
  expect(await sent()).toBe(1)
})
