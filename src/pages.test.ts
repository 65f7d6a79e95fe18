/*
 * Keeps the page table, the page files and the paths written in the source in step with each
 * other. The last test reads the source as text, because paths in plain strings escape the type
 * check.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { pageFiles } from './components/frame/pageFiles'
import { entryPage, findPage, pages } from './pages'

test('Every page is registered once, and the first one is a tab', () => {
  expect(new Set(pages.map(({ path }) => path)).size).toBe(pages.length)
  expect(findPage(entryPage)).toMatchObject({ tab: true })
})

test('A page is found by its path, whatever query follows', () => {
  // The address lacks its leading slash, which `findPage` adds. This page sits among the top pages
  // but draws a bar and is not a tab.
  expect(findPage('pages/order_addcart/order_addcart?a=1')).toMatchObject({
    title: '购物车',
    bar: true,
    tab: false,
  })
  expect(findPage('/packages/shop/pages/users/web_page/index')).toMatchObject({ title: 'Tavmo' })
  expect(findPage('/nowhere')).toBeUndefined()
})

test('Every registered page has its file, and every page file is registered', () => {
  const expected = pages.map(({ path }) => `/src${path}.vue`)
  expect(Object.keys(pageFiles).toSorted()).toEqual(expected.toSorted())
})

// The compiler checks the paths for `navigateTo`, but not those for `openPath` or links.
test('Every path that the code names is a page, or the beginning of one', () => {
  // Test files are left out, since they may name paths that do not exist, such as "/nowhere"
  // above.
  const named = readdirSync('src', { recursive: true, encoding: 'utf8' })
    .filter((file) => /(?<!\.test)\.(ts|vue)$/.test(file))
    .map((file) => readFileSync(`src/${file}`, 'utf8'))
    .flatMap((source) => source.match(/(?<=['"`])\/(packages|views|pages)\/[\w/-]+/g) ?? [])
  const neverOpened = [
    '/views/homes/home1/home1', // the name of the first home template
    '/views/studyCoin/recharge/recharge', // a text on the service chat's card
  ]
  const unknown = named.filter(
    (text) => !findPage(text) && !pages.some(({ path }) => path.startsWith(text)),
  )
  // The sets must be equal, so an exception that the code no longer names, or that has become a
  // page, fails the test until it leaves the list.
  expect(new Set(unknown)).toEqual(new Set(neverOpened))
})
