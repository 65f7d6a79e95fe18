import { coursesOf, courseTypes, type Course } from './courses'
import { studied } from './studied'

/** For these majors the course-selection tab is a designed page, for all others a plain list. */
const designed = [11, 21]

export const topicOf = (majorId: unknown) => designed.find((id) => id == majorId)

const shown = ({ courseId, courseName, icon, iconZfx, salePrice, primaryPrice }: Course) => ({
  courseId,
  courseName,
  icon,
  iconZfx,
  salePrice,
  primaryPrice,
})

const coursesOfTopic = (topicId: number, courseType: number) =>
  coursesOf(studied(topicId)!)
    .filter((course) => course.courseType === courseType)
    .map(shown)

/** These are more trial courses than the page has room for. */
export const trialCourses = (topicId: number) => coursesOfTopic(topicId, courseTypes.video)

/** The tutoring plans of a topic, from a complete one to one that only has a name. */
export function classPlans(topicId: number) {
  const { subjects } = studied(topicId)!
  const classes = coursesOfTopic(topicId, courseTypes.video)
  const packages = coursesOfTopic(topicId, courseTypes.package)
  const plan = (number: number) => topicId * 10 + number
  return [
    {
      mtcId: plan(1),
      className: '全程无忧班',
      applicablePopulation: '零基础、想一次通过，并希望有人督促的学员',
      courseGuarantee: '自开通之日起 12 个月，考试延期则顺延',
      classFeature: '官方教材一套\n历年真题详解\n考前三页纸\n错题本模板\n学习计划表',
      courseFeature: '未通过次年免费重学\n班主任每周跟进\n24 小时内答疑',
      classInfoList: [
        { phaseName: '预习阶段', classInfoList: [{ className: '零基础入门课' }] },
        {
          phaseName: '精讲阶段',
          classInfoList: [{ className: '教材精讲班' }, { className: '每周直播答疑' }],
        },
        { phaseName: '冲刺阶段', classInfoList: [{ className: '考前十天密训' }] },
        { phaseName: '考后阶段', classInfoList: [{ className: '成绩复核指导' }] },
      ],
      classCourseList: [
        { tccId: plan(1) * 10, name: '全科联报', price: 1280, productList: packages.slice(0, 3) },
        ...subjects.slice(0, 3).map(({ label }, place) => ({
          tccId: plan(1) * 10 + place + 1,
          name: label,
          price: classes[place]!.salePrice,
          productList: [classes[place]!],
        })),
      ],
    },
    {
      mtcId: plan(2),
      className: '考前冲刺班',
      applicablePopulation: '',
      courseGuarantee: '考试结束当天止',
      classFeature: '考前三页纸',
      courseFeature: '',
      classInfoList: [{ phaseName: '冲刺阶段', classInfoList: [{ className: '模考与讲评' }] }],
      // These courses are not on sale yet.
      classCourseList: [{ tccId: plan(2) * 10, name: '冲刺联报', price: 399, productList: [] }],
    },
    { mtcId: plan(3), className: '企业定制班', classInfoList: [], classCourseList: [] },
  ]
}
