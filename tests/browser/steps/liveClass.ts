import type { Page } from 'playwright-core'
import type { Phone } from '../phone'
import { playPage } from './lesson'

export const roomPage = '/packages/course/views/live/player'

/** The chapters of the course that has one class of each kind. */
export const chapters = {
  slides: /考点精讲（第一讲）/,
  video: '视频答疑室',
  slidesReplay: '上期回顾',
  videoReplay: '上期视频答疑',
  web: '网页公开课',
}

type Learner = Pick<Phone, 'page' | 'open' | 'tap'> & { signedIn: () => Promise<void> }

export async function openLiveCourse({ signedIn, open }: Learner) {
  await signedIn()
  await open(`${playPage}?id=11201`)
}

export const tapChapter = ({ page, tap }: Learner, name: string | RegExp) =>
  tap(page.getByRole('button', { name }).last())

export async function enterClass(learner: Learner, name: string | RegExp) {
  await openLiveCourse(learner)
  await tapChapter(learner, name)
  await learner.page.getByLabel('老师画面').waitFor({ state: 'attached' })
}

/** Makes the stand-in for the vendor send an event. */
export const emit = (page: Page, event: string, value?: unknown) =>
  page.evaluate((told) => window.demoLive.emit(told.event, told.value), { event, value })

/** The arguments of each call that the page has made to a method of the vendor. */
export const callsOf = (page: Page, name: string) =>
  page.evaluate(
    (wanted) =>
      window.demoLive.calls.filter(({ method }) => method === wanted).map(({ given }) => given),
    name,
  )
