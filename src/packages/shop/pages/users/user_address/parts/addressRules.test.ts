import { expect, test } from 'vitest'
import { regionTree } from '../../../../../../../demo/data/shop/regionTree'
import { addressFault } from './addressFault'
import { optionOf, streetOf } from './regionTree'

const provinces = (await regionTree()).map(optionOf)

test.each([
  ['浙江省杭州市西湖区文三路阳光小区3号楼', '文三路阳光小区3号楼'],
  ['浙江省杭州市上城区市民中心', '市民中心'],
  ['北京市朝阳区望京西园四区410楼', '望京西园四区410楼'],
  ['新疆维吾尔自治区伊犁哈萨克自治州伊宁市解放西路', '解放西路'],
  ['长沙市岳麓区省委党校', '省委党校'],
  ['人民路超市旁阳光小区', '人民路超市旁阳光小区'],
])('the street of %s is %s', (address, street) => {
  expect(streetOf(address, provinces)).toBe(street)
})

const address = { province: '浙江省', city: '杭州市', district: '西湖区', cityId: 330106 }
const good = { realName: '林', phone: '13800138000', address, detail: '文三路', isDefault: false }

test.each([
  [{ realName: ' ', phone: '' }, '请填写收货人姓名'],
  [{ phone: '', address: undefined }, '请填写联系电话'],
  [{ phone: '12800138000' }, '请输入正确的手机号码'],
  [{ address: undefined, detail: '' }, '请选择所在地区'],
  [{ detail: '' }, '请填写详细地址'],
  [{ detail: '文三路阳光大厦十二层1201室' }, '详细地址最多14个字，请精简'],
  [{ detail: '文三路阳光大厦十层1201室' }, undefined],
  [{}, undefined],
])('an address with %o is told %s', (changes, fault) => {
  expect(addressFault({ ...good, ...changes })).toBe(fault)
})
