import { expect, test } from 'vitest'
import { entryPage, findPage, pages } from './pages'

test('Every page is registered once; five of them are tabs', () => {
  expect(pages).toHaveLength(172)
  expect(new Set(pages.map(({ path }) => path)).size).toBe(172)
  expect(pages.filter(({ tab }) => tab)).toHaveLength(5)
  expect(entryPage).toBe('/views/homes/home/home')
})

test('A page is found by its path, whatever query follows', () => {
  expect(findPage('pages/order_addcart/order_addcart?a=1')).toMatchObject({
    title: '购物车',
    bar: true,
    tab: false,
  })
  expect(findPage('/packages/shop/pages/users/web_page/index')).toMatchObject({ title: 'Tavmo' })
  expect(findPage('/nowhere')).toBeUndefined()
})
