/** Spaces separate the answers. An answer that ends with "!" does not meet its condition. */
const table: [name: string, answers: string][] = [
  ['最高学历', '初中及以下! 高中 中专或技校 大专 本科 硕士 博士'],
  [
    '所学专业',
    '安全工程 材料科学与工程 财务管理 城乡规划 测绘工程 电气工程及其自动化 电子信息工程 法学 工程管理 工程造价 给排水科学与工程 工商管理 汉语言文学 护理学 化学工程与工艺 环境工程 机械工程 计算机科学与技术 建筑学 会计学 临床医学 旅游管理 能源与动力工程 轻化工程 人力资源管理 社会工作 食品卫生与营养学 土木工程 通信工程 物联网工程 消防工程 心理学 应急技术与管理 预防医学 自动化 BIM技术应用 3D打印技术 其他专业',
  ],
  ['相关工作年限', '不满1年! 满1年 满2年 满4年 满6年及以上'],
  ['年龄', '未满18周岁! 已满18周岁 已达法定退休年龄!'],
]

/**
 * Ids follow from the position in the table, so inserting or moving an entry changes them. In the
 * third condition, "不满1年!" becomes 300 with `pass` 0 and loses its mark, and "满1年" becomes 301
 * with `pass` 1.
 */
export const conditions = table.map(([conditionName, answers], place) => ({
  conditionId: place + 1,
  conditionName,
  type: place + 1,
  answers: answers.split(' ').map((answer, index) => ({
    contentId: (place + 1) * 100 + index,
    contentName: answer.replace('!', ''),
    pass: answer.endsWith('!') ? 0 : 1,
  })),
}))

export const notes =
  '<p>1. 工作年限计算到<b>报考当年年底</b>。</p><p>2. 报名时须上传身份证、学历证书和单位出具的工作证明。</p><p>3. 部分地区要求在当地缴纳社保，请留意当地公告。</p>'
