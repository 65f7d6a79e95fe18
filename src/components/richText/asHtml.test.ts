/*
 * Pins down both ways through `asHtml`. In a text that has real tags, only a "<" that begins none
 * is escaped; in a plain text every "<" is, and line breaks and indents become markup.
 */
import { expect, test } from 'vitest'
import { asHtml } from './asHtml'

// Of two blanks before "vector", only the first becomes `&nbsp;`, because another follows it. The
// number 28 has to come back as a string.
test.each([
  ['若a<b，则…', '若a&lt;b，则…'],
  ['i<n', 'i&lt;n'],
  [
    '#include <stdio.h>\r\nint main() {\n  vector<int> a;',
    '#include &lt;stdio.h><br>int main() {<br>&nbsp; vector&lt;int> a;',
  ],
  ['for (i = 0; i<n; i = i + 1)', 'for (i = 0; i&lt;n; i = i + 1)'],
  ['5&lt;6 &nbsp;', '5&lt;6 &nbsp;'],
  ['a<b 且 b>c 或 i<n ，则<br>d<e', 'a&lt;b 且 b>c 或 i&lt;n ，则<br>d&lt;e'],
  ['<P align=center><FONT face=宋体>a</FONT>', '<P align=center><FONT face=宋体>a</FONT>'],
  ['<p>一</p><img src="/a', '<p>一</p><img src="/a'],
  ['<img data-latex="a<b" src="/a.png">', '<img data-latex="a&lt;b" src="/a.png">'],
  ['若a<b，见图<img src="/a.png">\n', '若a&lt;b，见图<img src="/a.png">\n'],
  ['<p>一\n二</p>', '<p>一\n二</p>'],
  ['一<br/>二', '一<br/>二'],
  ['<input value="a">', '<input value="a">'],
  [28 as unknown as string, '28'],
])('%j becomes %j', (text, html) => {
  expect(asHtml(text)).toBe(html)
})
