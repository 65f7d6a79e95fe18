/*
 * Checks that "#" turns back into "=" only in articles whose tags give the swap away.
 */
import { expect, test } from 'vitest'
import { restoreEqualSigns } from './restoreEqualSigns'

// "1+1#2" changes because a tag beside it reads `class#"a"`, whereas "第1#题" has no such tag.
// Colours and character codes keep their sign even in a swapped article.
test.each([
  ['<p class#"a">1+1#2</p>', '<p class="a">1+1=2</p>'],
  ['<a href#"/a?b#1&c#2" title#"x">a</a>', '<a href="/a?b=1&c=2" title="x">a</a>'],
  ['<video controls src#"a.mp4"></video>', '<video controls src="a.mp4"></video>'],
  ['<p style#"color:#ff0000">a&#39;b</p>', '<p style="color:#ff0000">a&#39;b</p>'],
  ['<p style="color: #ff0000">C# &#39;</p>', '<p style="color: #ff0000">C# &#39;</p>'],
  ['<p title="about C#">C#"</p>', '<p title="about C#">C#"</p>'],
  ['第1#题', '第1#题'],
])('%s reads %s', (sent, shown) => {
  expect(restoreEqualSigns(sent)).toBe(shown)
})
