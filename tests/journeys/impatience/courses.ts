/*
 * A table of double taps on the course pages, which doubleTaps turns into journeys. Each entry
 * gives the page, the button, what the tap brings and the request that counts as its deed. An
 * entry with times: 1 promises that the deed is done once; the one without it, for handouts,
 * promises that two taps only get as far as the offer.
 */
import { doubleTaps } from '../../browser/doubleTaps'
import type { Help } from '../../browser/journey'
import { coursePage } from '../../browser/steps/coursePage'
import { playPage } from '../../browser/steps/lesson'

const views = '/packages/course/views'
const member = '/api-pro/school/member'
const lecture = `${views}/faceCourse/faceCourse`

/**
 * Without exact, a name also matches as part of a longer one: 领取 would find 免费领取 too. The result
 * is a function because the page exists only once the journey runs.
 */
const button = (name: string) => (help: Help) =>
  help.page.getByRole('button', { name, exact: true }).first()

doubleTaps({
  'on a free course claims it once': {
    on: `${coursePage}?id=11151`,
    account: 'xinren',
    button: '免费领课',
    brings: '领课成功',
    deed: `${member}/addFreeOrder`,
    times: 1,
  },
  'on a free course in the list claims that one': {
    on: `${views}/freeCourses/freeCourses`,
    button: button('免费领取'),
    brings: '领课成功',
    deed: `${member}/addFreeOrder`,
    times: 1,
  },
  'for free handouts does not claim them unseen': {
    on: `${views}/pagesCourse/pagesCourse`,
    button: button('领取'),
    brings: '免费领取',
    deed: `${member}/addFreeOrder`,
  },
  'on a free lecture books it once': {
    on: `${lecture}?id=11603`,
    button: '立即预约',
    brings: '预约成功',
    deed: `${member}/addFreeOrder`,
    times: 1,
  },
  'at a lecture signs in, and not out again': {
    on: `${lecture}?id=11605`,
    button: '立即签到',
    brings: '离场退签',
    deed: `${member}/lecture/signIn`,
    times: 1,
  },
  'on a question at a lecture asks it once': {
    on: `${lecture}?id=11601`,
    // The text typed here is also what the entry waits for, so the question has to appear in the
    // list.
    prepare: ({ fill }) => fill('请输入问题…', '要带安全帽吗'),
    button: '发布问题',
    brings: '要带安全帽吗',
    deed: `${member}/courseQuestion/add`,
    times: 1,
  },
  'on an evaluation sends it once': {
    on: `${views}/evaluate/evaluate?courseId=11101&activityId=`,
    // Both the words and the stars are filled in before the button is tapped.
    prepare: async ({ page, fill, tap }) => {
      await fill('说说你的听课感受或建议吧…', '讲得很清楚')
      await tap(page.getByRole('radio', { name: '5星' }))
    },
    button: '提交',
    brings: '我的评价',
    deed: `${member}/courseComment/add`,
    times: 1,
  },
  'on an application for a certificate sends it once': {
    on: `${views}/applyCertificate/applyCertificate`,
    // Waits for the content of the application, so that the taps do not fall on a page still
    // loading.
    prepare: ({ see }) => see('基础知识'),
    button: '确认申请',
    brings: '下载证明',
    deed: `${member}/updateProofLearningMemberInfo`,
    times: 1,
  },
  'on a question about a lesson asks it once': {
    on: `${playPage}?id=11101`,
    prepare: async ({ page, tap }) => {
      await tap('提问')
      // The page can hold a hidden field with the same placeholder, and only a visible one can be
      // filled in.
      const field = page.getByPlaceholder('输入你的问题…').filter({ visible: true })
      await field.fill('要考计算题吗')
    },
    button: '发表',
    brings: '要考计算题吗',
    deed: `${member}/courseQuestion/add`,
    times: 1,
  },
})
