/*
 * Checks which fault faultOf reports first, by changing a valid pickup one row at a time.
 */
import { expect, test } from 'vitest'
import { faultOf, firstChoices, type Choices } from './choices'

/**
 * This has no fault with both listed ways, whichever one firstChoices picks, so a fault comes from
 * the row's changes.
 */
const pickup = {
  ...firstChoices(),
  shippingType: 1,
  contacts: '林_a1',
  contactsTel: '13800138000',
  system_store: { id: 1 },
} as Choices

// Two faults in a row test their order: an empty name with the phone '12' reports the missing
// contact, not the wrong number.
test.each<[Partial<Choices>, string | undefined]>([
  [{}, undefined],
  [{ payType: 'alipay', shippingType: 0 }, '请选择支付方式'],
  [{ shippingType: 0 }, '请选择收货地址'],
  [{ contacts: '', contactsTel: '12' }, '请填写联系人或联系人电话'],
  [{ contacts: '林', contactsTel: '12800138000' }, '请填写正确的手机号'],
  [{ contacts: '阿依古丽·买买提 ' }, undefined],
  [{ contacts: '林' }, '请填写您的真实姓名'],
  [{ contacts: ' ' }, '请填写联系人或联系人电话'],
  [{ system_store: undefined }, '暂无门店,请选择其他方式'],
])('a pickup with %o: %s', (changes, fault) => {
  expect(faultOf({ ...pickup, ...changes }, ['weixin', 'yue'], true)?.[1]).toBe(fault)
})

test('no message says that there is no store before the stores have loaded', () => {
  expect(faultOf({ ...pickup, system_store: undefined }, ['weixin'], false)?.[1]).toBe(
    '请选择自提门店',
  )
})
