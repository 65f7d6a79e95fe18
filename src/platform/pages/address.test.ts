/*
 * Checks that what withQuery writes comes back unchanged from parseQuery, also after the browser
 * has escaped it.
 */
import { expect, test } from 'vitest'
import { withQuery, parseQuery } from './address'

test('An address stays readable and leaves out what has no value', () => {
  const values = { title: '你好 = ok?', goodsId: undefined, year: null, id: 0, name: '' }
  expect(withQuery('/a/b', values)).toBe('/a/b?title=你好 = ok?&id=0&name=')
  expect(withQuery('/a/b?c=1', { d: false })).toBe('/a/b?c=1&d=false')
  expect(withQuery('/a/b', { c: undefined })).toBe('/a/b')
})

test.each(['100% 通过 & #1', 'https://a.example/?x=1&y=%E4%B8%AD#top', 'a=b=c', '%zz', '+ +'])(
  'The value "%s" arrives as it was given',
  (value) => {
    // The second name shows where the value ends: an unescaped & or # in it would split or cut the
    // query before last.
    const query = withQuery('', { value, last: 1 })
    expect(parseQuery(query)).toEqual({ value, last: '1' })
    // The browser's address bar escapes what is not ASCII.
    expect(parseQuery(new URL(query, 'https://a.example').search)).toEqual({ value, last: '1' })
  },
)

test('A value that was never encoded arrives as it is', () => {
  // The pair "=" has its sign at index 0, so name and value are both empty.
  expect(parseQuery('?a=5%&b&=&c=%E4%B8%AD')).toEqual({ a: '5%', b: '', '': '', c: '中' })
})
