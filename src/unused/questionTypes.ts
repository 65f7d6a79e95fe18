// Other programs may still name this. Nothing in the app uses it.
import { labelsOf } from '@/domain/exam/examLabels'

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
