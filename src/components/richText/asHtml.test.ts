import { expect, test } from 'vitest'
import { asHtml } from './asHtml'

test.each([
  ['若a<b，则…', '若a&lt;b，则…'],
  ['i<n', 'i&lt;n'],
  [
    '#include <stdio.h>\r\nint main() {\n  vector<int> a;',
    '#include &lt;stdio.h><br>int main() {<br>&nbsp; vector&lt;int> a;',
  ],
  ['for (i = 0; i<n; i = i + 1)', 'for (i = 0; i&lt;n; i = i + 1)'],
  ['5&lt;6 &nbsp;', '5&lt;6 &nbsp;'],
  ['若a<b，见图<img src="/a.png">\n', '若a&lt;b，见图<img src="/a.png">\n'],
  ['<p>一\n二</p>', '<p>一\n二</p>'],
  ['一<br/>二', '一<br/>二'],
  ['<input value="a">', '<input value="a">'],
])('%j becomes %j', (text, html) => {
  expect(asHtml(text)).toBe(html)
})
