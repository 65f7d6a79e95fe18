/*
 * Checks which addresses a web view may load, whether a page keeps its origin's storage, and which
 * web addresses lead back to a page of the app. The tests pass the bases themselves, so no result
 * depends on where the app runs or on the sites that the store knows.
 */
import { expect, test } from 'vitest'
import { ownPage, webAddress } from './webAddress'

/**
 * The closing slash matters: without it, `new URL` would replace `mobile` instead of resolving
 * names inside that folder.
 */
const base = 'https://school.example/mobile/'

test.each([
  ['https://chat.example/?id=1&name=%E5%BC%A0#a', 'https://chat.example/?id=1&name=%E5%BC%A0#a'],
  ['//cdn.example/a', 'https://cdn.example/a'],
  ['hybrid/html/userserv.html?deptName=a', `${base}hybrid/html/userserv.html?deptName=a`],
  ['/hybrid/html/download.html', `${base}hybrid/html/download.html`],
])('A web view loads %s', (text, href) => {
  expect(webAddress(text, base)).toMatchObject({ href, keepsOrigin: true, needsBrowser: false })
})

// Parsing resolves `../` first, so `hybrid/html/../../prod-api/upload/a.html` becomes
// `/mobile/prod-api/upload/a.html`, which is outside the shipped folder.
test.each([
  'javascript:alert(1)',
  ' JavaScript:alert(1)//https://a.example',
  'data:text/html,<script>alert(1)</script>',
  'blob:https://school.example/1',
  'file:///etc/passwd',
  'hybrid/html/../../prod-api/upload/a.html',
  'hybrid/html/..%2f..%2f..%2fprod-api/upload/a.html',
  '/prod-api/upload/a.html',
  '&scene=1',
  'https://',
])('A web view does not load %s', (text) => {
  expect(webAddress(text, base)).toBeUndefined()
})

test('A file on the app’s own host cannot read its storage unless it is a shipped page', () => {
  const keeps = (text: string) => webAddress(text, base)?.keepsOrigin
  expect(keeps('https://school.example/upload/a.html')).toBe(false)
  expect(keeps('https://school.example/mobile/../upload/a.html')).toBe(false)
  // Parsing leaves `%2F` as it is, so this path still begins with the shipped folder, and only the
  // test for escaped slashes turns it down.
  expect(keeps(`${base}hybrid/html/..%2F..%2F..%2Fupload/a.html`)).toBe(false)
  expect(keeps('https://school.example/mobile/packages/shop/index')).toBe(false)
})

test('The browser opens a page without https', () => {
  expect(webAddress('http://old.example/', base)?.needsBrowser).toBe(true)
  expect(webAddress('http://old.example/', 'http://localhost/')?.needsBrowser).toBe(false)
})

test.each([
  [`${base}views/me/me?token=t&memberId=2&orgDeptId=702&id=1`, '/views/me/me?id=1'],
  [`${base}views/me/me?id=1&spread=2&inviteeId=2`, '/views/me/me?id=1'],
  ['//school.example/mobile?token=t', '/views/homes/home/home'],
  [`${base}hybrid/html/../../index.html?token=t`, '/views/homes/home/home'],
  [`${base}hybrid/html/download.html?orgDeptId=702`, undefined],
  ['https://learn.example/mobile/views/me/me?orgDeptId=702', '/views/me/me'],
  ['http://learn.example/mobile', '/views/homes/home/home'],
  ['http://learn.example/mobile/hybrid/html/download.html', undefined],
  ['https://learn.example/news', undefined],
  ['https://other.example/mobile/views/me/me', undefined],
])('%s is the page %s of the app', (text, page) => {
  expect(ownPage(text, [base, 'https://learn.example/mobile/'])).toBe(page)
})
