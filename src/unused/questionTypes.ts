// Agreed for this client, and unused: no build contains it.
import { questionKinds } from '@/domain/answering/questionKinds'

export const questionTypeClassFilter = (code: string | number | null | undefined) =>
  questionKinds[Number(code)]?.name ?? ''
