import { byId, valueOf } from '@/hybrid/shared/dom'
import { phoneLength } from '@/domain/session/phoneText'
import { noAnswer, postForm, type Answer } from '@/hybrid/shared/service'

export const hasName = () => valueOf('name') !== ''
export const hasPhone = () => valueOf('phone').length === phoneLength

/** An answer need not have a code. */
const isRefusal = ({ code }: Answer) => code !== undefined && ![0, 200].includes(Number(code))

/** Asks for a free trial. Refused or without an answer the form stays as it is, for another try. */
export async function sendTrial(close: () => void, say: (text: string) => void) {
  const answer = await postForm('/consume2/common/addOrgfree', {
    name: valueOf('name'),
    phone: valueOf('phone'),
    remark: valueOf('remark'),
  })
  if (answer.failed) return say(noAnswer)
  if (isRefusal(answer)) return say(answer.msg || '提交失败')
  close()
  byId<HTMLFormElement>('trial').reset()
}
