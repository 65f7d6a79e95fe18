type Code = string | number | null | undefined

/** Texts by code, from 1 on. What has no text shows none. */
export const labelsOf =
  (...texts: string[]) =>
  (code: Code) =>
    texts[Number(code) - 1] ?? ''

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
