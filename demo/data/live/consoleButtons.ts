/*
 * Lists the buttons of a console for trying out a live room, grouped under headings. A button is
 * pure data: a label and an order, which names an action and carries its arguments. Nothing is
 * carried out here; whoever reads the table has to act on the orders. The helpers above the table
 * build payloads that several buttons share, so that their ids agree.
 */
import { jiang, mu, ofOtherGroup, teacher, viewerId } from './talk'

/**
 * What follows the name depends on it: `room` takes a room number and changes to its state, `emit`
 * an event and its value, `answer` a method and its reply, `fail` a method, and `speed` a factor.
 * The arguments are `unknown`, so the compiler does not notice a wrong order or shape.
 */
type Order = [name: 'room' | 'emit' | 'answer' | 'fail' | 'speed', ...given: unknown[]]
type Button = [label: string, order: Order]

/**
 * Without a value the order still has three elements, the last being undefined.
 */
const emit = (label: string, event: string, value?: unknown): Button => [
  label,
  ['emit', event, value],
]

/**
 * Every message sent from here has the same `chatId`. The buttons that hide and restore a message
 * aim at `c5` instead.
 */
const said = (sender: object, msg: string) => ({ ...sender, msg, status: '0', chatId: 'c-console' })
const answered = (questionId: string, isPrivate: number) => ({
  value: { questionId, userName: teacher.username, content: '按得分点分条作答就可以。', isPrivate },
})
/**
 * The button that publishes a question refers to this id, `q4`, so the two must change together.
 */
const asked = { id: 'q4', userId: mu.userid, userName: mu.username, content: '下次课讲什么？' }
const me = { viewerId, viewerName: '我' }
/**
 * Winning and prize events go out under the same names for `me` and for this viewer. Only the
 * viewer's id and name, and the lottery code, differ.
 */
const another = { viewerId: jiang.userid, viewerName: jiang.username }
const practice = { practiceId: 'p1' }
/**
 * The quiz has the id `p1`, as in `practice`, and the options A, B and C. The type is passed in so
 * that one button can send 0, which its label calls an unknown type.
 */
const quizOfType = (type: number) => ({
  data: {
    datas: { practice: { id: 'p1', type, options: [...'ABC'].map((id) => ({ id, index: id })) } },
  },
})

const roomsToEnter = { 课件直播间: 1120103, 视频直播间: 1120104 }
/**
 * Each state is combined with each room, which makes eight buttons. The first one is `['room',
 * 1120103, { isPublishing: 0, isBan: 0 }]`.
 */
const statesAtEntry = {
  未开始: { isPublishing: 0, isBan: 0 },
  已封禁: { isPublishing: 1, isBan: 1 },
  已禁言: { isPublishing: 1, isBan: 0, chatBan: '2' },
  直播中: { isPublishing: 1, isBan: 0, chatBan: '' },
}

/**
 * The names run over two lines, so they are split at any run of white space. Splitting at single
 * spaces would leave a line break and empty entries among them.
 */
const mayFail =
  `init getPlayerUrls play stop requestFullScreen exitFullScreen getPracticeInformation
  submitPractice getPracticeStatis getPracticeRank viewerPunch commitPunch`.split(/\s+/)

/**
 * Labels are not unique within a group: all twelve buttons of the last one read "失败". Only the
 * order tells them apart, so a label cannot serve as a key.
 */
export const consoleButtons: Record<string, Button[]> = {
  直播状态: [
    emit('开始直播', 'publish_stream'),
    emit('结束直播', 'end_stream'),
    emit('封禁', 'ban_stream'),
    emit('解封', 'unban_stream'),
    emit('踢出', 'kick_out'),
    emit('断网', 'network_change', { state: false }),
    emit('恢复网络', 'network_change', { state: true }),
    emit('播放器断流', 'statechange', { code: -2301 }),
    emit('切换视频源', 'switch_source'),
    emit('在线人数', 'room_user_count', '123456789'),
    emit('发布公告', 'announcement', { announcement: '休息十分钟，之后讲真题' }),
    emit('清空公告', 'announcement', { announcement: '' }),
  ],
  课件: [
    emit('视频为主', 'on_switch_video_doc', { layout_video_main: true }),
    emit('课件为主', 'on_switch_video_doc', { layout_video_main: false }),
    emit('翻页', 'page_change', { value: { width: 750, height: 422 } }),
    emit('画一笔', 'draw'),
  ],
  聊天: [
    emit('同学发言', 'chat_message', said(jiang, '老师讲得真清楚[em2_15]')),
    emit('老师发言', 'chat_message', said(teacher, '大家看屏幕上的第二条')),
    emit('别组发言', 'chat_message', said(ofOtherGroup, '只有二班能看到')),
    emit('被禁言者发言', 'silence_user_chat_message', said(mu, '我被禁言了吗')),
    emit('隐藏一条', 'chat_log_manage', { chatIds: ['c5'], status: '1' }),
    emit('恢复一条', 'chat_log_manage', { chatIds: ['c5'], status: '0' }),
    emit('删除江岚的发言', 'ban_delete_chat', { viewerId: jiang.userid }),
    emit('个人禁言', 'ban_chat', { mode: '1' }),
    emit('全体禁言', 'ban_chat', { mode: '2' }),
    emit('个人解禁', 'unban_chat', { mode: '1' }),
    emit('全体解禁', 'unban_chat', { mode: '2' }),
    emit('系统提示', 'information', '发言太快了，请稍后再试'),
    emit('收到私聊', 'private_chat'),
    emit('发出私聊', 'private_chat_self'),
    emit('自定义消息', 'custom_message'),
  ],
  问答: [
    emit('同学提问', 'question', { value: { ...asked, triggerTime: '2027-01-01 20:15:00' } }),
    emit('公开这个问题', 'publish_question', { value: { questionId: 'q4' } }),
    emit('公开回答同学', 'answer', answered('q3', 0)),
    emit('私下回答同学', 'answer', answered('q3', 1)),
    emit('私下回答我的第一个问题', 'answer', answered('own-1', 1)),
  ],
  课堂活动: [
    emit('发布随堂测', 'practice_publish', practice),
    emit('停止随堂测', 'practice_stop', practice),
    emit('关闭随堂测', 'practice_close', practice),
    emit('开始抽奖', 'start_lottery', JSON.stringify({ lotteryId: 'l1' })),
    emit('我中奖', 'win_lottery', { ...me, lotteryCode: '682417' }),
    emit('别人中奖', 'win_lottery', { ...another, lotteryCode: '190354' }),
    emit('结束抽奖', 'stop_lottery'),
    emit('给我奖杯', 'prize_send', me),
    emit('给别人奖杯', 'prize_send', another),
    emit('开始打卡', 'start_punch', { punchId: 'k1' }),
    emit('结束打卡', 'stop_punch', '本次打卡已结束'),
  ],
  下一次进场: Object.entries(roomsToEnter).flatMap(([room, liveNo]) =>
    Object.entries(statesAtEntry).map(([state, changes]): Button => [
      `${room}${state}`,
      ['room', liveNo, changes],
    ]),
  ),
  进场记录: [
    emit('正在直播', 'isPublishing_log', 1),
    emit('已被封禁', 'isBan_log', 1),
    emit('没有课件页', 'page_change_log', null),
    ...['chat_log', 'question_log', 'answer_log'].map((event) => emit('空记录', event, [])),
  ],
  回放: [
    ...[1, 10, 100].map((factor): Button => [`${factor} 倍速`, ['speed', factor]]),
    emit('一条聊天', 'chat_msg_sync', [said(mu, '回放里也能看到我')]),
    emit('翻页', 'pages_change_sync', { width: 750, height: 422 }),
    ...['questions_info', 'answers_info', 'chat_msg_info', 'pages_info'].map((event) =>
      emit('空记录', event, []),
    ),
  ],
  下一次调用的回答: [
    ['单选题', ['answer', 'getPracticeInformation', quizOfType(1)]],
    ['多选题', ['answer', 'getPracticeInformation', quizOfType(2)]],
    ['未知题型', ['answer', 'getPracticeInformation', quizOfType(0)]],
    ['答错了', ['answer', 'submitPractice', { data: { datas: { answerResult: 0 } } }]],
    ['还没有统计', ['answer', 'getPracticeStatis', { data: { datas: {} } }]],
    ['还没有排名', ['answer', 'getPracticeRank', { data: { datas: { ranking: [] } } }]],
    [
      '进场时正在打卡',
      ['answer', 'viewerPunch', { data: { isExists: true, punch: { id: 'k0' } } }],
    ],
    ['不带房间信息的登录', ['answer', 'init', {}]],
  ],
  下一次调用失败: mayFail.map((method) => ['失败', ['fail', method]]),
}
