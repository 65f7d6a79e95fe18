/*
 * Adds an address, or edits the one whose id is in the query. Loading fills the form from the
 * saved address. Submitting tidies and checks the form, merges it with what the server holds now,
 * looks up the id of the region and saves. Then the page closes or, if the query names a
 * pre-order, leads on to its checkout with the saved address.
 */
import { reactive } from 'vue'
import { getAddressDetail } from '@/domain/shop/address/calls'
import { preOrderNoOf } from '@/domain/shop/address/preOrderNo'
import { toast } from '@/platform/feedback'
import { leadOn } from '@/platform/leadOn'
import { pickPlace } from '@/platform/vendors/maps'
import {
  closePage,
  definePageModule,
  getCurrentPages,
  pagePath,
  redirectTo,
} from '@/platform/pages'
import { underMask } from '@/platform/underMask'
import { loadable, nothingToAsk } from '@/request/load/loadable'
import { tellFailure } from '@/request/outcome/tellFailure'
import type { Id } from '@/store/types'
import { oneAtATime } from '@/util/oneAtATime'
import { nameText } from '@/util/personName'
import { addressFault, type AddressForm } from './addressFault'
import { addressSaver } from './addressSaver'
import { formOf, withChanges } from './formOf'
import { useRegion } from './useRegion'

export const addressModule = definePageModule('addressModule', (page) => {
  // A missing or unreadable id becomes NaN and then 0, which stands for a new address.
  const id = Number(page.query.id) || 0
  const preOrderNo = preOrderNoOf(page.query)
  if (id) page.bar.title = '修改地址'

  const form = reactive<AddressForm>({ realName: '', phone: '', detail: '', isDefault: false })
  const region = useRegion(form)
  const saved = loadable(() => (id ? getAddressDetail(id) : nothingToAsk()), {
    // For a new address it is normal to have no content, so only an edited one can count as empty.
    isEmpty: (address) => id > 0 && !address,
  })

  async function load() {
    // A failure is reported when the learner opens the wheels.
    region.loadProvinces().catch(() => {})
    if (!(await saved.load())) return false
    if (saved.content) Object.assign(form, formOf(saved.content))
    return true
  }

  async function chooseLocation() {
    const place = await pickPlace()
    if (place) await region.takeAddress(place.address)
  }

  const save = addressSaver(id)
  /** What another device has changed since the page was opened stays. */
  async function present(form: AddressForm) {
    const now = id ? (await getAddressDetail(id)).data : undefined
    // The address is certain to be there, because addressFault has already refused a form without
    // one.
    const all = now ? withChanges(saved.content!, form, now) : { ...form, address: form.address! }
    return { ...all, address: await region.withId(all.address) }
  }
  const formSubmit = oneAtATime().alone(async () => {
    // Tidies the form itself before the check, so the length is counted after runs of blanks have
    // shrunk to one.
    form.realName = nameText(form.realName)
    // A pasted address may have several lines.
    form.detail = form.detail.trim().replace(/\s+/g, ' ')
    const fault = addressFault(form)
    if (fault) return toast(fault)
    try {
      // The lookups in present run inside the callback, so the mask covers them too and a failure
      // reaches the catch below.
      const savedId = await underMask('保存中', async () => save(await present(form)))
      const toNext = () => (preOrderNo ? toCheckout(savedId) : closePage(page))
      await leadOn(page, id ? '修改成功' : '添加成功', toNext, { icon: 'success', wait: 1000 })
    } catch (reason) {
      tellFailure(reason)
    }
  })

  /**
   * Also closes the list of addresses below: otherwise the way back would lead to a second
   * checkout.
   */
  async function toCheckout(addressId: Id) {
    const below = getCurrentPages().at(-2)
    const checkout = '/packages/shop/pages/users/order_confirm/index'
    await redirectTo(pagePath(checkout, { preOrderNo, addressId }))
    // With no page below, or a different one, nothing more is closed.
    if (below?.route.includes('/user_address_list/')) await closePage(below)
  }

  return { form, region, saved, load, chooseLocation, formSubmit }
})
