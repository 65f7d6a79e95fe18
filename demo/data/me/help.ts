/*
 * Turns a compact table of help texts into the nested records of types and questions. `helpTypes`
 * works out ids and HTML from the table at each call, and `helpQuestions` flattens that result, so
 * both give a question the same id. The ids come from positions alone, and `hotHelpIds` relies on
 * them.
 */
import { picture } from '../pictures'

type Question = [title: string, ...paragraphs: string[]]

/**
 * Add types and questions at the end of their lists, since an insertion shifts the ids after it. A
 * type may have no questions.
 */
const table: [typeName: string, icon: string, questions: Question[]][] = [
  [
    '账号与登录',
    'key',
    [
      ['忘记密码怎么办？', '在登录页点击“忘记密码”，验证手机号后即可设置新密码。'],
      [
        '如何更换绑定的手机号？',
        '进入“我的”，点击头像，选择“手机号码”。',
        '先验证原号码，再填写新号码。',
      ],
      [
        '提示登录设备已达上限，应该如何处理？',
        '首次登录的设备会自动绑定。需要更换时请联系客服解绑。',
      ],
    ],
  ],
  [
    '课程学习',
    'books',
    [
      ['购买的课程在哪里看？', '点击底部的“学习”，已购课程都在这里，并会记住上次看到的位置。'],
      ['课程可以下载后离线观看吗？', '可以。在播放页点击下载，之后在“我的”的“离线缓存”中观看。'],
      ['课程的有效期是多久？', '以课程详情页的说明为准，一般到当年考试结束。'],
    ],
  ],
  [
    '直播与回放',
    'laptop',
    [['错过了直播还能看吗？', '直播结束后 24 小时内会生成回放，可反复观看。']],
  ],
  [
    '题库与考试',
    'memo',
    [
      ['做错的题目在哪里复习？', '在“题库”中点击“错题练习”，可以按章节重做。'],
      ['如何切换考试科目？', '点击页面顶部的科目名称即可切换。'],
    ],
  ],
  [
    '订单与支付',
    'credit-card',
    [
      ['支付成功但课程没有开通？', '请稍等一分钟后刷新。仍未开通时，请把订单编号发给客服。'],
      ['如何申请退款？', '在订单详情中联系客服，说明退款原因。'],
    ],
  ],
  ['发票问题', 'receipt', [['如何申请发票？', '已支付的订单可以申请发票，开具后寄出或自取。']]],
  [
    '协议与重学',
    'scroll',
    [['没有通过考试可以重学吗？', '签署了学习协议的学员，可在有效期内申请重学。']],
  ],
  ['其他问题', '', []],
]

export const helpTypes = () =>
  table.map(([typeName, icon, questions], place) => {
    const helpTypeId = place + 1
    // The first question of type 2 gets 2 * 100 + 0 + 1 = 201, which leaves room for 99 questions
    // in a type before ids collide. If the icon is empty, `&&` skips the picture and `typePic`
    // stays empty.
    return {
      helpTypeId,
      typeName,
      typePic: icon && picture('symbol', { name: icon }),
      orgHelpList: questions.map(([title, ...paragraphs], number) => ({
        helpId: helpTypeId * 100 + number + 1,
        helpTypeId,
        title,
        // The large type comes from an editor for wide screens.
        remark: paragraphs.map((text) => `<p style="font-size:28px">${text}</p>`).join(''),
      })),
    }
  })

export const helpQuestions = () => helpTypes().flatMap(({ orgHelpList }) => orgHelpList)

/**
 * These point at 购买的课程在哪里看, 忘记密码, 离线观看 and 支付成功但课程没有开通. Check them whenever the table is
 * reordered.
 */
export const hotHelpIds = [201, 101, 202, 501]
