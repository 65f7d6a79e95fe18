/*
 * Makes the banners of the home tab for a school and a major. The texts and links adapt to the
 * major if there is one, and general ones take their place if not.
 */
import { coursesOf } from './courses'
import { picture } from './pictures'
import type { Studied } from './studied'

/**
 * An empty `toPath` is a banner without a link.
 */
const banner = (title: string, text: string, toPath: string) => ({
  blannerUrl: picture('banner', { title, text }),
  toPath,
})

/** One banner of each kind: for a course, a web address, a tab, another page and without a link. */
export function bannersOf(orgDeptId: unknown, major?: Studied) {
  const name = major?.name ?? '职业资格考试'
  // Undefined without a major, and also if the major has no courses. The banner then stays, but
  // leads nowhere.
  const course = major && coursesOf(major)[0]
  return [
    banner(
      `${name}\n通关直播班`,
      '名师带练 · 全程督学',
      course
        ? `/packages/course/views/courseInfo/courseInfo?id=${course.courseId}&goodsId=${course.goodsId}`
        : '',
    ),
    banner(
      '报名季送全套教材',
      '活动期间报名套餐课程',
      `/demo/pages/activity?orgDeptId=${orgDeptId}&majorId=${major?.id ?? ''}`,
    ),
    banner('每天五道题', '去题库坚持打卡', '/views/exam/home/home'),
    banner(
      '考试时间与报名条件',
      '一页看懂怎么考',
      '/packages/home/pages/examination/examination?tab=a',
    ),
    banner('学习路上有我们', '客服每天 9 点到 21 点在线', ''),
  ]
}
