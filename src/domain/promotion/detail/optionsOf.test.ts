import { expect, test } from 'vitest'
import type { ProductOptions } from '@/domain/shop/product/types'
import { optionsOf } from './optionsOf'

const offer = { price: '9.90', quota: 3 }
const productValue = { 默认: { id: 5, suk: '默认', price: '49.00', quota: 80 } }

test.each([
  ['without options go by the offer', [], { id: 5, price: '9.90', quota: 3 }],
  ['with options by their SKU', [{ attrName: '颜色' }], { id: 5, price: '49.00', quota: 80 }],
])('Goods %s', (_, productAttr, sku) => {
  const options = { productAttr, productValue } as unknown as ProductOptions
  expect(optionsOf(offer, options).productValue).toMatchObject({ 默认: sku })
})
