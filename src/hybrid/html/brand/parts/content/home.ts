/*
 * Holds the banners and blocks of the two home pages, as plain data without any logic. The pages
 * import everything as `home` and choose which blocks to show, in which order and under which id.
 * The ids differ between desktop and phone: the same block can be nav2 on one and nav3 on the
 * other. A block that is renamed or removed here therefore has to be followed up in both pages,
 * and one that is added appears nowhere until a page lists it.
 */
import alarmClock from '~picture/alarm-clock'
import barChart from '~picture/bar-chart'
import books from '~picture/books'
import buildingConstruction from '~picture/building-construction'
import chartIncreasing from '~picture/chart-increasing'
import clapperBoard from '~picture/clapper-board'
import compass from '~picture/compass'
import fireExtinguisher from '~picture/fire-extinguisher'
import gear from '~picture/gear'
import graduationCap from '~picture/graduation-cap'
import handshake from '~picture/handshake'
import headphone from '~picture/headphone'
import laptop from '~picture/laptop'
import lightBulb from '~picture/light-bulb'
import megaphone from '~picture/megaphone'
import memo from '~picture/memo'
import mobilePhone from '~picture/mobile-phone'
import openBook from '~picture/open-book'
import rocket from '~picture/rocket'
import school from '~picture/school'
import scroll from '~picture/scroll'
import shield from '~picture/shield'
import speechBalloon from '~picture/speech-balloon'
import spiralCalendar from '~picture/spiral-calendar'
import stethoscope from '~picture/stethoscope'
import trophy from '~picture/trophy'
import womanTeacher from '~picture/woman-teacher'
import type { Block, Point } from './types'

/**
 * The title also serves as the tooltip of the banner's bullet. The carousel is a ring: with three
 * banners, going from the first to the last is a distance of 2, and 2 * 2 > 3, so it moves one
 * step back instead of forward.
 */
export const banners: Point[] = [
  { title: '拥有自己品牌的网校', text: '直播、录播、题库与商城，一站开通', picture: laptop },
  { title: '好课程，开通就能用', text: '建工、消防、健康、学历四大类项目', picture: books },
  { title: '从开校到招生全程陪伴', text: '运营顾问与技术团队随时在线', picture: handshake },
]

/**
 * Only the phone page shows this block, as nav2.
 */
export const channels: Block = {
  title: '全渠道经营场景',
  lead: '学员在哪里，课堂就在哪里',
  points: [
    { title: '手机 APP', text: '自有品牌，离线也能学', picture: mobilePhone },
    { title: '小程序', text: '扫码即学，方便分享', picture: speechBalloon },
    { title: '电脑网校', text: '大屏听课，模拟机考', picture: laptop },
    { title: '线下校区', text: '面授签到，记录互通', picture: school },
  ],
}

/**
 * This is nav2 on the desktop page but nav3 on the phone page, where the channels come first.
 */
export const platform: Block = {
  title: '网校平台',
  lead: '招生、教学、练习、管理，一套系统全部完成',
  points: [
    { title: '直播课堂', text: '课件同步，自动生成回放', picture: womanTeacher },
    { title: '录播点播', text: '断点续播，学时可查', picture: clapperBoard },
    { title: '招生营销', text: '拼团、砍价与分销', picture: megaphone },
    { title: '数据看板', text: '订单与学情一目了然', picture: barChart },
  ],
}

/**
 * Only the desktop page shows this block, as nav3. Each point is a field of study, and its text
 * lists the exams or trades in it.
 */
export const projects: Block = {
  title: '合作项目',
  lead: '成熟的课程体系，开通即可招生',
  points: [
    {
      title: '建筑工程',
      text: '一级建造师、二级建造师、造价工程师',
      picture: buildingConstruction,
    },
    { title: '消防安全', text: '注册消防工程师、消防设施操作员', picture: fireExtinguisher },
    { title: '健康照护', text: '健康管理师、公共营养师、养老护理员', picture: stethoscope },
    { title: '学历提升', text: '自学考试、专业技术人员继续教育', picture: graduationCap },
  ],
}

/**
 * Has the id nav4 on both pages, so links to it are the same on desktop and phone.
 */
export const courses: Block = {
  title: '网课产品',
  lead: '从入门到考前，每个阶段都有对应的课',
  points: [
    { title: '基础精讲', text: '逐章讲透教材', picture: books },
    { title: '专题强化', text: '集中突破重点难点', picture: lightBulb },
    { title: '真题解析', text: '讲清思路与得分点', picture: memo },
    { title: '考前冲刺', text: '串讲高频考点', picture: rocket },
  ],
}

/**
 * Has the id nav5 on both pages, right after the courses.
 */
export const questionBank: Block = {
  title: '题库产品',
  lead: '学完就练，错题不再错',
  points: [
    { title: '章节练习', text: '与课程进度同步', picture: openBook },
    { title: '历年真题', text: '逐题配有解析', picture: scroll },
    { title: '模拟考试', text: '限时作答，即时出分', picture: alarmClock },
    { title: '每日一练', text: '打卡养成学习习惯', picture: spiralCalendar },
  ],
}

/**
 * Only the phone page shows this block, as nav6. On the desktop page that id belongs to the
 * operations.
 */
export const services: Block = {
  title: '产品及配套服务支持',
  lead: '不只交付系统，也交付教学所需的一切',
  points: [
    { title: '教材讲义', text: '随课配套，每年更新', picture: books },
    { title: '教师答疑', text: '课程问题有人解答', picture: womanTeacher },
    { title: '班级督学', text: '按计划提醒与回访', picture: alarmClock },
    { title: '学时证明', text: '学完即可在线申请', picture: graduationCap },
  ],
}

/**
 * This is nav6 on the desktop page and nav7 on the phone page, where the services come before it.
 */
export const operations: Block = {
  title: '运营支持',
  lead: '专属顾问陪你从开校走到稳定招生',
  points: [
    { title: '开校方案', text: '按当地市场规划项目', picture: compass },
    { title: '宣传物料', text: '海报文案按月更新', picture: megaphone },
    { title: '团队培训', text: '招生与教务上岗培训', picture: handshake },
    { title: '经营复盘', text: '每季度分析经营数据', picture: chartIncreasing },
  ],
}

/**
 * This is nav7 on the desktop page and nav8 on the phone page.
 */
export const technology: Block = {
  title: '技术支持',
  lead: '不必自建技术团队',
  points: [
    { title: '快速部署', text: '品牌与域名独立配置', picture: rocket },
    { title: '内容保护', text: '视频加密，设备限制', picture: shield },
    { title: '持续升级', text: '新功能自动更新', picture: gear },
    { title: '专人响应', text: '考试季全程值守', picture: headphone },
  ],
}

/**
 * These points have a link, so cardOf adds an anchor below the text that opens the school's site
 * in a new window. The block is nav11 on the desktop page and nav9 on the phone page.
 */
export const cases: Block = {
  title: '部分合作案例',
  lead: '他们已经拥有自己的网校',
  points: [
    {
      title: '安澜消防学堂',
      text: '线上学理论，线下练实操',
      picture: fireExtinguisher,
      link: 'https://anlan.tavmo.example',
    },
    {
      title: '远帆教育',
      text: '总校与分校共用一套网校',
      picture: school,
      link: 'https://yuanfan.tavmo.example',
    },
  ],
}

/**
 * The points are steps without pictures, so their order carries the meaning. The block is nav9 on
 * the desktop page and nav10 on the phone page.
 */
export const process: Block = {
  title: '合作服务流程',
  lead: '四步开通你的网校',
  points: [
    { title: '沟通需求', text: '了解项目与招生规模' },
    { title: '免费试用', text: '体验平台、课程和题库' },
    { title: '签约开通', text: '配置品牌，培训团队' },
    { title: '上线运营', text: '顾问持续跟进' },
  ],
}

/**
 * Closes the column on both pages, as nav10 on the desktop page and nav11 on the phone page.
 */
export const models: Block = {
  title: '合作模式和运营',
  lead: '按机构所处的阶段灵活选择',
  points: [
    { title: '平台租用', text: '自有师资，按年使用系统', picture: laptop },
    { title: '课程合作', text: '按需采购课程与题库', picture: books },
    { title: '联合运营', text: '共同投入，按业绩分成', picture: handshake },
    { title: '品牌加盟', text: '统一品牌，区域授权', picture: trophy },
  ],
}
