/*
 * Walks through the app with a mouse, from the first start over the sign-in and a lesson to a
 * practice question. It checks that a drag moves slides and questions as a swipe would, while a
 * click keeps its own meaning. The steps build on one another, so their order cannot be changed.
 */
import { drag } from '../../browser/drag'
import { expect, journey } from '../../browser/journey'
import { answering, sentTo } from '../../browser/steps/answering'
import { playPage } from '../../browser/steps/lesson'
import { signIn } from '../../browser/steps/signIn'
import { playing } from '../../browser/steps/video'

journey(
  'A mouse leads from an empty browser to a playing lesson and an answered question',
  async (help) => {
    const { page, remember, open, tap, at, school } = help
    await remember({})
    await open()
    await tap('同意')
    await page.locator('.van-overlay').waitFor({ state: 'hidden' })

    const slides = page.locator('.guide .van-swipe-item')
    // Rounded, because positions may be fractions of a pixel. The first slide's place at rest is
    // the mark that whichever slide is showing must reach.
    const leftOf = async (place: number) => Math.round((await slides.nth(place).boundingBox())!.x)
    const left = await leftOf(0)
    await tap(slides.nth(0))
    await expect.poll(() => leftOf(1)).toBe(left)
    // Dragging right brings back the first slide; the loop then drags left from slide 0 to 1 and
    // from 1 to 2.
    await drag(slides.nth(1), { x: 260 })
    await expect.poll(() => leftOf(0)).toBe(left)
    for (const place of [1, 2]) {
      await drag(slides.nth(place - 1), { x: -260 })
      await expect.poll(() => leftOf(place)).toBe(left)
    }
    // A drag does not count as a click, so it does not end the guide.
    await drag(slides.nth(2), { x: -100 })
    await tap(slides.nth(2))

    await tap('学习')
    await tap('立即登录')
    await signIn(help)
    await tap('听课记录')
    await tap('已学66%')
    await at(playPage)
    await playing(page, 82)
    await page.goBack()
    await page.goBack()

    const { slide, isAt } = answering(help)
    await tap('题库')
    await tap('历年真题')
    await tap(page.getByText('做题', { exact: true }).first())
    await tap('练习模式')
    // Until then, the options are only outlines.
    await isAt(1)
    await drag(slide.locator('.option').first(), { x: -200 })
    await isAt(2)
    // The drag started on an option and led to question 2, yet it must not have been recorded as
    // an answer. The click that follows must send exactly one.
    expect(await sentTo(school, 'paper/addAnswerLog')).toEqual([])
    await tap(slide.locator('.option').first())
    await expect.poll(() => sentTo(school, 'paper/addAnswerLog')).toHaveLength(1)
  },
  { mouse: true, atLearnersPace: true },
)
