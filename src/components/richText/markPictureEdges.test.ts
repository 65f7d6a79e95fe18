/*
 * Runs `markPictureEdges` on cleaned HTML and reads the classes it leaves on pictures and line
 * breaks, including a second run after a picture has changed its kind.
 */
import { expect, test } from 'vitest'
import { cleanHtml } from './cleanHtml'
import { markPictureEdges } from './markPictureEdges'

// In the second case three pictures stand in a row across paragraphs and a link, so the middle one
// gets no mark. A `&nbsp;` is no word.
test.each([
  ['<p>字</p><p><img></p><p>字</p>', ['after-words before-words']],
  ['<p>字<img></p> <p><a><img></a></p>\n<img>字', ['after-words', '', 'before-words']],
  ['<img> <p>&nbsp;</p><img>', ['', '']],
])('only pictures next to words are marked in %j', (html, marks) => {
  const content = cleanHtml(html.replaceAll('<img>', '<img src="/a.png">'), { noStyles: false })
  markPictureEdges(content)
  expect([...content.querySelectorAll('img')].map(({ className }) => className)).toEqual(marks)
})

test('A line without words after a picture closes, and one between words stays', () => {
  const content = cleanHtml('<p><img src="/a.png"><br></p><p>&nbsp;</p><p>字<br><br>字</p>')
  markPictureEdges(content)
  const marks = () => [...content.querySelectorAll('br')].map(({ className }) => className)
  expect(marks()).toEqual(['after-picture', '', ''])
  expect(content.children[1]!.textContent).toBe('')

  // It has turned out to be a smiley.
  content.querySelector('img')!.classList.add('small')
  // A small picture counts as a word, so the second run must take the mark off the break again.
  markPictureEdges(content)
  expect(marks()).toEqual(['', '', ''])
})
