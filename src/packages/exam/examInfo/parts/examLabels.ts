const paperTypes = [
  '章节练习',
  '模拟试题',
  '历年真题',
  '考前押题',
  '自由组题库',
  '章节真题',
  '定时考试',
  '每日一练',
]

/** The name of a type of paper, by its number from 1. Empty for an unknown type. */
export const paperTypeClassFilter = (code: string | number | null | undefined) =>
  paperTypes[Number(code) - 1] ?? ''
