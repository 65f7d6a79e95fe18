/*
 * Runs the real picker with the rules of each page, and mocks only the messages. Most cases load
 * one small product through `pickerOf`, act as the buyer would by choosing, tapping or typing, and
 * then read the picker's computed state. The stocks and quotas of the SKUs differ on purpose, so
 * that pages counting `stock` and pages counting `quota` come to different results.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { toast } from '@/platform/feedback'
import type { ProductSku } from '../product/types'
import { useSkuPicker } from './skuPicker'
import type { variants } from './variants'

vi.mock('@/platform/feedback')
beforeEach(() => void vi.resetAllMocks())

type Page = keyof typeof variants

const product = {
  id: 12,
  storeName: '背心',
  price: '30.00',
  unitName: '件',
  onceNum: '2',
  num: '4',
}
/**
 * Makes an entry keyed by `suk`, as `productValue` needs it. The stock is a text and the quota a
 * number, so the picker has to convert before it compares.
 */
const sku = (id: number, suk: string, stock: number, quota: number): [string, ProductSku] => [
  suk,
  { id, suk, productId: 12, image: '', price: `${id}.00`, stock: String(stock), quota },
]
// There is no blue M.
const usual = [sku(1, '红,S', 0, 0), sku(2, '红,M', 3, 0), sku(3, '蓝,S', 10, 9)]
const productAttr = [
  { attrName: '颜色', attrValues: '红,蓝' },
  { attrName: '尺码', attrValues: 'S,M' },
]

/**
 * `choose` taps one value after the other, in the order of the options, so the picker passes
 * through the combinations in between.
 */
function pickerOf(page: Page, skus = usual, options = productAttr) {
  const picker = useSkuPicker(page)
  picker.take(product, { productAttr: options, productValue: Object.fromEntries(skus) })
  const choose = (key: string) =>
    key.split(',').forEach((value, place) => picker.chooseValue(picker.productAttr[place]!, value))
  return { picker, choose }
}

// The product page takes the first value of each option, even though 红,S has a stock of 0. The
// others look for the first SKU that is left: 红,M by stock (3), but 蓝,S by quota, because 红,M has
// a quota of 0.
test.each<[Page, string, number]>([
  ['product', '红,S', 1],
  ['cart', '红,M', 2],
  ['category', '红,M', 2],
  ['groupBuy', '蓝,S', 3],
  ['seckill', '蓝,S', 3],
  ['groupStatus', '蓝,S', 3],
])('The %s begins with %s', (page, attrValue, unique) => {
  expect(pickerOf(page).picker).toMatchObject({ attrValue, productSelect: { unique, cart_num: 1 } })
})

// No SKU is found, so no value gets marked and the price falls back to that of the product.
test.each<Page>(['cart', 'category', 'groupBuy'])(
  'With nothing left the %s chooses nothing',
  (page) => {
    expect(pickerOf(page, [usual[0]!]).picker).toMatchObject({
      attrTxt: '请选择',
      isSoldOut: true,
      productSelect: { price: '30.00', cart_num: 0 },
    })
  },
)

// 蓝,M has no SKU at all. 红,S has one, but the cart treats a sold-out SKU as missing. Without a SKU
// "+" returns early, so the quantity stays at the page's `withoutSku`.
test.each<[Page, string, number]>([
  ['product', '蓝,M', 1],
  ['cart', '红,S', 0],
  ['seckill', '蓝,M', 0],
])('On the %s, %s cannot be bought, whatever the keys do', (page, key, cart_num) => {
  const { picker, choose } = pickerOf(page)
  choose(key)
  picker.ChangeCartNum(true)
  expect(picker).toMatchObject({
    attrValue: '',
    isSoldOut: true,
    productSelect: { price: '30.00', cart_num },
  })
})

test.each<Page>(['product', 'cart', 'category', 'seckill', 'groupStatus'])(
  'Without options the %s sends the SKU',
  (page) => {
    const { picker } = pickerOf(page, [sku(7, '默认', 5, 5)], [])
    expect(picker.productSelect).toMatchObject({ unique: 7, stock: 5, cart_num: 1 })
  },
)

// "+" stops at the smaller of the page's limits. For 蓝,S the group buy has min(2, 9) = 2. The
// seckill would allow min(4, 9, 10) = 4, but one order may hold only 1. `groupStatus` reaches 4
// without a message, since it checks the limit per order only for typed numbers.
test.each<[Page, string, number, string?]>([
  ['product', '红,M', 3],
  ['product', '红,S', 0],
  ['groupBuy', '蓝,S', 2, '该商品每次限购2件'],
  ['seckill', '蓝,S', 1, '该商品每次限购1件'],
  ['groupStatus', '蓝,S', 4],
])('On the %s, "+" takes %s up to %d', (page, key, most, message) => {
  const { picker, choose } = pickerOf(page)
  choose(key)
  for (let tap = 0; tap < 12; tap++) picker.ChangeCartNum(true)
  expect([picker.productSelect.cart_num, vi.mocked(toast).mock.lastCall?.[0]]).toEqual([
    most,
    message,
  ])
  // "-" never goes below 1, so it even lifts the 0 of the sold-out 红,S to 1.
  for (let tap = 0; tap < 12; tap++) picker.ChangeCartNum(false)
  expect(picker.productSelect.cart_num).toBe(1)
})

// Typing ignores the stock: 500 stays although 红,S has none. Empty text and 0 become 1. The limit
// per order cuts 5 and 10 down to 2, while the seckill keeps the typed 3 despite its limit of 1.
test.each<[Page, string, number]>([
  ['product', '', 1],
  ['product', '500', 500],
  ['groupBuy', '0', 1],
  ['groupBuy', '5', 2],
  ['groupStatus', '10', 2],
  ['seckill', '3', 3],
])('On the %s, a typed "%s" is %d', (page, typed, quantity) => {
  const { picker } = pickerOf(page)
  picker.iptCartNum(typed)
  expect(picker.productSelect.cart_num).toBe(quantity)
})

test.each<[Page, number]>([
  ['product', 2],
  ['groupBuy', 1],
])('Leafing to another picture on the %s chooses its SKU, %d of it', (page, cart_num) => {
  const { picker } = pickerOf(page)
  picker.iptCartNum('2')
  picker.changeSwitch(1)
  expect(picker).toMatchObject({ attrValue: '红,M', productSelect: { unique: 2, cart_num } })
})

// `retake` first chooses afresh, which gives 蓝,S for the group buy and leaves it there, as 红,M is
// spent. A page that begins with the first values gets the old choice back.
test.each<[Page, string]>([
  ['groupBuy', '蓝,S'],
  ['product', '红,M'],
])('After the last of the chosen was sold, the %s shows %s', (page, shown) => {
  const { picker, choose } = pickerOf(page)
  choose('红,M')
  const soldOut = usual.map(([key, one]): (typeof usual)[number] =>
    key === '红,M' ? [key, { ...one, stock: 0, quota: 0 }] : [key, one],
  )
  picker.retake(product, { productAttr, productValue: Object.fromEntries(soldOut) })
  expect(picker.attrValue).toBe(shown)
})

// "+" gives min(2, 0) = 0. `retake` must not restore that 0, so it keeps the 1 that `take` has
// just set.
test('A product that was sold out under "+" can be bought once it is in stock again', () => {
  const left = { productValue: Object.fromEntries([sku(7, '默认', 5, 0)]) }
  const { picker } = pickerOf('product', [sku(7, '默认', 0, 0)], [])
  picker.ChangeCartNum(true)
  picker.retake(product, left)
  expect(picker.productSelect.cart_num).toBe(1)
})

test('A SKU without a picture shows that of its product', () => {
  const { picker } = pickerOf('product', [sku(7, '默认', 5, 0)], [])
  picker.retake({ ...product, image: 'waistcoat.png' }, { productValue: { 默认: usual[0]![1] } })
  expect(picker.skuArr.map(({ image }) => image)).toEqual(['waistcoat.png'])
})

test('A late answer changes nothing while the buyer is choosing', () => {
  const { picker, choose } = pickerOf('groupBuy')
  // Opens the picker. If it were closed, 红,M with its quota of 0 would give way to 蓝,S.
  picker.cartAttr = true
  choose('红,M')
  picker.retake(product, { productAttr, productValue: Object.fromEntries(usual) })
  expect(picker.productAttr.map(({ index }) => index)).toEqual(['红', 'M'])
})
