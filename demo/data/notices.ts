import { dayAhead } from '../dates'

const table: [title: string, text: string][] = [
  ['报名季活动通知', '活动期间报名套餐课程，赠送全套教材和考前模考。'],
  ['直播课时间调整', '本周四的直播课改到周五 19:30，回放照常提供。'],
  ['您的学习周报已生成', '本周学习 6 小时，完成练习 35 题，继续保持。'],
  ['考试大纲更新提醒', '新大纲已经公布，课程内容会在两周内同步更新。'],
  ['系统维护通知', '周日 2:00 至 4:00 系统维护，期间无法观看课程。'],
  ['教材已寄出', '您的教材已交给快递，预计三天内送达。'],
  ['欢迎来到学习平台', '从每天五道题开始，养成学习的习惯。'],
]

export const notices = () =>
  table.map(([noticeTitle, text], place) => ({
    id: 801 + place,
    noticeTitle,
    sendTime: dayAhead(-place * 3, '10:00:00'),
    noticeContent: `<p style="line-height:1.8">${text}</p>`,
    noticeFiles: [],
  }))
