/*
 * Provides the notices of a single member and tracks which are unread. The notices are rebuilt at
 * each call, so their dates move with the current day, while `unread` is shared state that
 * `markRead` shrinks.
 */
import { dayAhead } from '../dates'
import { picture } from './pictures'

const banner = picture('banner', { title: '报名季 教材免费送', text: '套餐课程同享考前模考' })

/**
 * Each text is put inside a paragraph later. The first one therefore closes that paragraph and
 * opens another for its picture, whose end tag the wrapper supplies.
 */
const table: [title: string, text: string][] = [
  ['报名季活动通知', `活动期间报名套餐课程，赠送全套教材和考前模考。</p><p><img src="${banner}">`],
  ['直播课时间调整', '本周四的直播课改到周五 19:30，回放照常提供。'],
  ['您的学习周报已生成', '本周学习 6 小时，完成练习 35 题，继续保持。'],
  ['考试大纲更新提醒', '新大纲已经公布，课程内容会在两周内同步更新。'],
  ['系统维护通知', '周日 2:00 至 4:00 系统维护，期间无法观看课程。'],
  ['教材已寄出', '您的教材已交给快递，预计三天内送达。'],
  ['关于开展第二次全真模拟考试及考后直播讲评的通知', '模考周六 9:00 开始，当晚 19:30 直播讲评。'],
  ['您的发票已开具', '发票将在三个工作日内寄出，请保持电话畅通。'],
  ['老师回复了您的提问', '防火分区的面积要先看建筑类别，再看是否设有自动灭火系统。'],
  ['优惠券即将到期', '您有一张课程优惠券将在三天后到期。'],
  ['学习协议待签署', '为了保障您的学习权益，请在“我的协议”中完成签署。'],
  ['欢迎来到学习平台', '从每天五道题开始，养成学习的习惯。'],
]

const firstId = 801
const receiver = 1001
/**
 * The three newest, 801 to 803, start unread.
 */
const unread = new Set([firstId, firstId + 1, firstId + 2])

export const notices = () =>
  table.map(([noticeTitle, text], place) => ({
    id: firstId + place,
    noticeTitle,
    sendTime: dayAhead(-1 - place * 3, '10:00:00'),
    noticeContent: `<p>亲爱的学员：</p><p>${text}</p><p>如有疑问，请联系您的班主任。</p>`,
    noticeFiles: [],
  }))

export const noticesOf = (userId: number) => (userId === receiver ? notices() : [])
export const unreadCount = (userId: number) => (userId === receiver ? unread.size : 0)
/**
 * Gives true only the first time, while the id is still unread.
 */
export const markRead = (id: number) => unread.delete(id)
