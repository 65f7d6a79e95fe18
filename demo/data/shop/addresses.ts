import type { ShopAddress } from '../../../src/domain/shop/address/calls'

const places = [
  ['浙江省', '杭州市', '西湖区', 330106, '文三路阳光小区3号楼'],
  ['浙江省', '杭州市', '滨江区', 330108, '江南大道588号12层'],
  ['湖南省', '长沙市', '岳麓区', 430104, '麓山南路36号'],
  ['北京市', '北京市', '朝阳区', 110105, '望京西园四区410楼'],
  ['广东省', '深圳市', '南山区', 440305, '科苑路15号B座'],
  ['四川省', '成都市', '武侯区', 510107, '人民南路四段27号'],
  ['新疆维吾尔自治区', '伊犁哈萨克自治州', '伊宁市', 654002, '解放西路滨河家园8栋2单元'],
] as const

const receivers =
  '林小满 林建国 周慧 陈思远 王雨桐 赵一鸣 欧阳静怡 刘畅 孙悦 吴昊 郑洁 何俊杰 高芸 罗宇 ' +
  '宋佳 唐文博 韩雪 冯凯 邓琳 曹阳 彭丹 许志强 沈月'

/** As an office has typed it: without the id of the region, and with blanks in the phone number. */
const typedByOffice = (address: ShopAddress): ShopAddress => ({
  ...address,
  cityId: 0,
  phone: address.phone.replace(/(\d{3})(\d{4})/, '$1 $2 '),
})

/** These fill more than one page. */
const xiaomans = () =>
  receivers.split(' ').map((realName, place): ShopAddress => {
    const [province, city, district, cityId, detail] = places[place % places.length]!
    const phone = String(13_800_138_000 + place * 1_010_203)
    const isDefault = place === 0
    const address = {
      id: 3001 + place,
      realName,
      phone,
      province,
      city,
      district,
      cityId,
      detail,
      isDefault,
    }
    return realName === '陈思远' ? typedByOffice(address) : address
  })

const books = new Map<number, ShopAddress[]>()
let lastId = 3100

/** Returns the stored list itself, so changes to it last. */
export function addressesOf(userId: number) {
  if (!books.has(userId)) books.set(userId, userId === 1001 ? xiaomans() : [])
  return books.get(userId)!
}

export const addressWithId = (userId: number, id: unknown) =>
  addressesOf(userId).find((address) => address.id == id)

export function makeDefault(userId: number, id: unknown) {
  for (const address of addressesOf(userId)) address.isDefault = address.id == id
}

/** Adds an address at the top of the list, or overwrites a known one. */
export function saveAddress(userId: number, fields: Omit<ShopAddress, 'id'>, known?: ShopAddress) {
  const saved = Object.assign(known ?? { id: ++lastId }, fields)
  if (!known) addressesOf(userId).unshift(saved)
  if (saved.isDefault) makeDefault(userId, saved.id)
  return saved
}
