// Other programs may still name this. Nothing in the app uses it.
import { questionKinds } from '@/domain/answering/questionKinds'

export const questionTypeClassFilter = (code: string | number | null | undefined) =>
  questionKinds[Number(code)]?.name ?? ''
