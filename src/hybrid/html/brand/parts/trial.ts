import { byId, valueOf } from '@/hybrid/shared/dom'
import { noAnswer, postForm } from '@/hybrid/shared/service'

const phoneLength = 11

export const hasName = () => valueOf('name') !== ''
export const hasPhone = () => valueOf('phone').length === phoneLength

/** Asks for a free trial. Any answer counts; without one the form stays as it is, for another try. */
export async function sendTrial(close: () => void, say: (text: string) => void) {
  const { failed } = await postForm('/consume2/common/addOrgfree', {
    name: valueOf('name'),
    phone: valueOf('phone'),
    remark: valueOf('remark'),
  })
  if (failed) return say(noAnswer)
  close()
  byId<HTMLFormElement>('trial').reset()
}
