type Code = string | number | null | undefined

/** Texts by code, from 1 on. What has no text shows none. */
const labelsOf =
  (...texts: string[]) =>
  (code: Code) =>
    texts[Number(code) - 1] ?? ''

export const questionTypeClassFilter = labelsOf(
  '单选题',
  '多选题',
  '判断题',
  '填空题',
  '简答题',
  '共享题干题',
  '共享答案题',
  '不定向选择题',
)

export const paperTypeClassFilter = labelsOf(
  '章节练习',
  '模拟试题',
  '历年真题',
  '考前押题',
  '自由组题库',
  '章节真题',
  '定时考试',
  '每日一练',
)
