import { addressText } from '@/domain/shop/address/addressText'
import { editAddress, getAddressList } from '@/domain/shop/address/calls'
import { doneOnce } from '@/request/outcome/doneOnce'

type Form = Parameters<typeof editAddress>[0]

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

/** Ends with the id of the address. A new one is added once, also where an answer is lost. */
export async function saveAddress(form: Form) {
  if (form.id) return editAddress(form).then(() => form.id)
  const add = async () => (await editAddress(form)).data?.id
  return doneOnce('address', add, () => idOfSame(form))
}
