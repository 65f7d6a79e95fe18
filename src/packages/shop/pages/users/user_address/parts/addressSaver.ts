import { addressText } from '@/domain/shop/address/addressText'
import { editAddress, getAddressList } from '@/domain/shop/address/calls'
import { doneOnce } from '@/request/outcome/doneOnce'
import type { Id } from '@/store/types'

type Form = Omit<Parameters<typeof editAddress>[0], 'id'>

interface Added {
  id?: Id
  /** The form that the shop received. The learner may have corrected theirs since. */
  sent: Form
}
interface Note {
  sent: Form
  /** Identifies the page, since a later one may hold another address. */
  openedAt: number
}

const limit = 20

async function idOfSame({ realName, phone, detail, address }: Form) {
  const text = addressText({ ...address, detail })
  for (let page = 1; ; page++) {
    const rows = (await getAddressList({ page, limit })).data?.list ?? []
    const same = rows.find(
      (one) => one.realName === realName && one.phone === phone && addressText(one) === text,
    )
    if (same || rows.length < limit) return same?.id
  }
}

const isSame = (one: Form, other: Form) => JSON.stringify(one) === JSON.stringify(other)

/**
 * Saves the address of one page and returns its id. Adds a new address only once, even if an answer
 * is lost and the learner corrects the form before the retry.
 */
export function addressSaver(id: Id) {
  const openedAt = Date.now()

  async function add(form: Form) {
    const call = async () => ({ id: (await editAddress({ ...form, id: 0 })).data?.id, sent: form })
    const lookUp = async ({ sent }: Note) => {
      const id = await idOfSame(sent)
      return id === undefined ? undefined : { id, sent }
    }
    return doneOnce<Added, Note>('address', call, lookUp, {
      note: { sent: form, openedAt },
      isAgain: (former) => former.openedAt === openedAt || isSame(former.sent, form),
    })
  }

  return async (form: Form) => {
    if (!id) {
      const added = await add(form)
      id = added.id ?? 0
      if (isSame(added.sent, form)) return id
    }
    await editAddress({ ...form, id })
    return id
  }
}
