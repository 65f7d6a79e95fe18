import { byId, valueOf } from '@/hybrid/shared/dom'
import { nameText } from '@/util/personName'
import { phoneLength } from '@/util/phone'
import { noAnswer, postForm, type Answer } from '@/hybrid/shared/service'

const name = () => nameText(valueOf('name'))
export const hasName = () => name() !== ''
export const hasPhone = () => valueOf('phone').length === phoneLength

/** The answer may have no code, which is not a refusal. */
const isRefusal = ({ code }: Answer) => code !== undefined && ![0, 200].includes(Number(code))

/** Requests a free trial. After a refusal or without an answer, the form stays for another try. */
export async function sendTrial(close: () => void, say: (text: string) => void) {
  const answer = await postForm('/consume2/common/addOrgfree', {
    name: name(),
    phone: valueOf('phone'),
    remark: valueOf('remark'),
  })
  if (answer.failed) return say(noAnswer)
  if (isRefusal(answer)) return say(answer.msg || '提交失败')
  close()
  byId<HTMLFormElement>('trial').reset()
}
