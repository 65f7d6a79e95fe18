/*
 * Checks the rules behind the address form against the region tree of the demo data. Pasted text
 * is split into region and street, the region gets its id, the form is told its first fault, and
 * an edit is merged with newer data. The tables hold the awkward cases, such as a shortened
 * province or a district name that two cities share.
 */
import { expect, test } from 'vitest'
import { regionTree } from '../../../../../../../demo/data/shop/regionTree'
import { addressFault } from './addressFault'
import { withChanges } from './formOf'
import { optionOf, readAddress, regionOf } from './regionTree'

const provinces = (await regionTree()).map(optionOf)

// A missing province or city is filled in from the parts that were read. The street stays whole
// even if it starts like an ending, as 省委党校 does.
test.each([
  ['浙江省杭州市西湖区文三路阳光小区3号楼', '浙江省 杭州市 西湖区', '文三路阳光小区3号楼'],
  ['浙江省杭州市上城区市民中心', '浙江省 杭州市 上城区', '市民中心'],
  ['北京市朝阳区望京西园四区410楼', '北京市 北京市 朝阳区', '望京西园四区410楼'],
  [
    '新疆维吾尔自治区伊犁哈萨克自治州伊宁市解放西路',
    '新疆维吾尔自治区 伊犁哈萨克自治州 伊宁市',
    '解放西路',
  ],
  ['广东省东莞市南城街道鸿福路1号', '广东省 东莞市', '南城街道鸿福路1号'],
  ['浙江杭州市西湖区文三路', '浙江省 杭州市 西湖区', '文三路'],
  ['广西南宁市青秀区民族大道', '广西壮族自治区 南宁市 青秀区', '民族大道'],
  ['吉林市船营区松江中路', '吉林省 吉林市 船营区', '松江中路'],
  ['海南藏族自治州共和县青海湖南大街', '青海省 海南藏族自治州 共和县', '青海湖南大街'],
  ['长沙市岳麓区省委党校', '湖南省 长沙市 岳麓区', '省委党校'],
  ['湖南省长沙市麓山南路', '湖南省 长沙市', '麓山南路'],
  // Both 北京 and 长春 have a district of this name.
  ['朝阳区人民大街', '', '人民大街'],
  ['人民路超市旁阳光小区', '', '人民路超市旁阳光小区'],
])('%s lies in "%s", at %s', (address, names, street) => {
  const read = readAddress(address, provinces)
  expect([read.region.map(({ text }) => text).join(' '), read.street]).toEqual([names, street])
})

// The id belongs to the last part that was read: the district in the first row, the city in the
// second.
test.each([
  ['浙江省杭州市西湖区文三路', 330106],
  ['广东省东莞市鸿福路1号', 441900],
])('The region of %s has the id %d', (address, cityId) => {
  expect(regionOf(readAddress(address, provinces).region)).toMatchObject({ cityId })
})

test('A shop may leave out the ending of a province', () => {
  const short = provinces.map((one) => ({ ...one, text: one.text.replace(/省$/, '') }))
  const { region, street } = readAddress('浙江省杭州市西湖区文三路', short)
  // The province is named as the tree has it, although the text says 浙江省.
  expect([regionOf(region).province, street]).toEqual(['浙江', '文三路'])
})

const address = { province: '浙江省', city: '杭州市', district: '西湖区', cityId: 330106 }
const good = { realName: '林', phone: '13800138000', address, detail: '文三路', isDefault: false }

// Rows with two faults fix the order of the checks. The 101 characters are one more than
// longestDetail allows.
test.each([
  [{ realName: '', phone: '' }, '请填写收货人姓名'],
  [{ phone: '', address: undefined }, '请填写联系电话'],
  [{ phone: '12800138000' }, '请输入正确的手机号码'],
  [{ address: undefined, detail: '' }, '请选择所在地区'],
  [{ detail: '' }, '请填写详细地址'],
  [{ detail: '望京街道阜通东大街6号院3号楼1单元502室' }, undefined],
  [{ detail: '楼'.repeat(101) }, '详细地址最多100个字，请精简'],
  [{}, undefined],
])('an address with %o is told %s', (changes, fault) => {
  expect(addressFault({ ...good, ...changes })).toBe(fault)
})

test('A phone number that only lost its blanks does not count as changed here', () => {
  // The form holds 13800138000, the opened number without its blanks, so the newer 13900139000
  // wins. The name was really edited, so 林满 replaces 林.
  const opened = { id: 1, ...address, ...good, phone: '138 0013 8000' }
  const now = { ...opened, phone: '13900139000' }
  expect(withChanges(opened, { ...good, realName: '林满' }, now)).toMatchObject({
    phone: '13900139000',
    realName: '林满',
  })
})
