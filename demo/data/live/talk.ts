/** All viewers get this id from the stand-in, so that the console can address them. */
export const viewerId = 'viewer-1'

export const teacher = { userid: 'teacher-1', username: '周敏', userrole: 'publisher' }
const learner = (number: number, username: string, groupId = 'A') => ({
  userid: `learner-${number}`,
  username,
  userrole: 'student',
  groupId,
})
export const jiang = learner(1, '江岚')
export const mu = learner(2, '木棉')
const chen = learner(3, '陈一帆')
export const ofOtherGroup = learner(4, '二班的小赵', 'B')

/** The chat of every class. Each line begins with the second at which it was written. */
export const chat = (
  [
    [1, teacher, '同学们好，能听到声音的扣 1'],
    [3, chen, '1，很清楚[em2_01]'],
    [5, ofOtherGroup, '二班到齐了'],
    [8, jiang, '这一部分每年都会考吗？'],
    [12, teacher, '会考。先看适用条件，再记关键数字，这一条连续三年都出过题。'],
    [18, mu, '去年就错在这里[em2_03]'],
    [25, chen, '记下了，谢谢老师[em2_15]'],
    [40, teacher, '下一页讲容易混淆的地方'],
    [600, jiang, '对比表太有用了'],
    [2400, mu, '这道真题终于弄懂了[em2_17]'],
    [4800, teacher, '今天就到这里，记得完成课后练习'],
  ] as const
).map(([time, sender, msg], place) => ({ ...sender, time, msg, status: '0', chatId: `c${place}` }))

/** One question with a public answer, one with a private answer, and one without. */
export const questions = [
  {
    id: 'q1',
    asker: jiang,
    time: 75,
    content: '教材改版以后，旧版的讲义还能用吗？',
    answer: { content: '大部分能用，变动的地方我在讲义里标了红色。', isPrivate: 0 },
  },
  {
    id: 'q2',
    asker: mu,
    time: 900,
    content: '我的报名审核还没通过，怎么办？',
    answer: { content: '课后把报名号发给班主任。', isPrivate: 1 },
  },
  { id: 'q3', asker: chen, time: 3700, content: '案例题要写到多详细才能拿满分？' },
]
