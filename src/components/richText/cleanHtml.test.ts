/*
 * Runs small pieces of HTML through `cleanHtml` and compares the markup that comes out. The first
 * cases cover what the sanitizer removes and keeps; the later ones cover the steps after it, which
 * mend the editor's markup, drop text sizes on request and fit tables, indents, blanks and
 * pictures to a phone. Many expected strings are exact, so they also depend on how the DOM writes
 * a style back.
 */
import { describe, expect, test } from 'vitest'
import { cleanHtml } from './cleanHtml'

/**
 * The result is a fragment, which has no `innerHTML`, so a box takes it in to be read as markup.
 */
const cleaned = (html: string, options?: Parameters<typeof cleanHtml>[1]) => {
  const box = document.createElement('div')
  box.append(cleanHtml(html, options))
  return box.innerHTML
}

describe('HTML of the service', () => {
  // Each sample carries a word in the part that has to go, so that one pattern can check them all.
  test.each([
    ['a script', '<p>a</p><script>steal()</script>'],
    ['an event attribute', '<img src="x" onerror="steal()">'],
    ['an event attribute behind a slash', '<svg/onload=steal()>'],
    ['a script address', '<a href="javascript:steal()">a</a>'],
    ['a script address in disguise', '<a href=" java&#10;script:steal()">a</a>'],
    ['a data address', '<a href="data:text/html,<script>steal()</script>">a</a>'],
    ['a frame', '<iframe src="https://example.com/steal"></iframe>'],
    ['a frame with its own text', '<iframe srcdoc="<script>steal()</script>"></iframe>'],
    ['an embedded object', '<object data="steal.swf"></object><embed src="steal.swf">'],
    ['a form', '<form action="https://example.com/steal"><input name="steal"></form>'],
    ['styles for the whole app', '<style>body { background: url(steal) }</style>'],
    ['a foreign style sheet', '<link rel="stylesheet" href="https://example.com/steal.css">'],
    ['another base', '<base href="https://example.com/steal/">'],
    ['a jump', '<meta http-equiv="refresh" content="0;url=https://example.com/steal">'],
    [
      'a script that appears on the second reading',
      '<math><mtext><table><mglyph><style><img src=x onerror=steal()></style></mglyph></table></mtext></math>',
    ],
  ])('loses %s', (_name, html) => {
    expect(cleaned(html)).not.toMatch(/steal|script|<(iframe|object|embed|form|input|style|link)/i)
  })

  // These must come back letter for letter. The style without a semicolon at its end also shows
  // that no later step has written to it, because a written style is serialized with one.
  test.each([
    '<p class="lead" style="color: red; text-align: center">报名 <b>通知</b></p>',
    '<a href="https://example.com/a?b=1&amp;c=2" title="报名">a</a>',
    '<a href="/packages/home/pages/news/news?x=1">a</a>',
    '<a href="tel:4001234567">a</a>',
    '<img src="https://example.com/a.png" alt="图">',
    '<img src="data:image/png;base64,AAAA">',
    '<span class="gapfilling-span x" data-id="1">1</span>',
    '<math><msqrt><mi>x</mi></msqrt></math>',
  ])('keeps %s', (html) => {
    expect(cleaned(html)).toBe(html)
  })

  test('lets a wide table scroll, with the tables inside it', () => {
    // Five cells are one more than a fitted table may have, so the table scrolls and its cells
    // keep their width of 150. The inner tables get no box of their own.
    const cells = '<td width="150"><table></table></td>'.repeat(5)
    const table = `<table border="1"><tbody><tr>${cells}</tr></tbody></table>`
    expect(cleaned(table)).toBe(`<div class="table-scroller">${table}</div>`)
  })

  test('narrows a table of two columns to the screen, but keeps their shares, fields and lines to write on', () => {
    // Fields are exempt from losing their width, and so is a line below 150 px, here 80 px.
    const line =
      '<input style="width: 320px" disabled=""><span style="width: 80px; border-bottom: 1px solid"></span>'
    // `colspan` does not count towards the limit: this row has two cells, so the table fits. The
    // widths 276 and 207pt go, while the share of 30% stays.
    const cells = `<td colspan="5" width="276" style="width: 207pt">${line}</td><td width="30%">乙</td>`
    const table = `<table width="553"><tbody><tr>${cells}</tr></tbody></table>`
    expect(cleaned(table, { keepFields: true })).toBe(
      `<div class="table-scroller fits"><table style="width: 100%;"><tbody><tr><td colspan="5" style="">${line}</td><td width="30%">乙</td></tr></tbody></table></div>`,
    )
  })

  // Quotation marks in an expected value stand for the whole attribute, so nothing else may be
  // left in it. A lone indent of 24px is under the limit of 48px and stays, while 294pt is over
  // 36pt and is capped at 30%. With two indents in one element, as in "2em" and "90pt", neither
  // counts as short, and the cap is 16px.
  test.each([
    ['text-indent: 294pt', 'text-indent: min(294pt, max(30%, 2em))'],
    ['margin-left: 24px', '"margin-left: 24px"'],
    ['margin-left: 1cm', '"margin-left: 1cm"'],
    ['text-indent: 2em; margin-left: 90pt', 'min(2em, max(16px, 2em)); margin-left: calc(16px)'],
    ['margin-left: 42pt; text-indent: -21pt', 'max(-21pt, -1 * (min(42pt, '],
    ['width: 595pt; margin-left: 90pt', 'max-width: calc(100% - (min(90pt, '],
    ['width: 21cm; min-height: 29.7cm', '"width: 21cm;"'],
    ['margin-left: 50%', '"margin-left: 50%"'],
    ['height: 24px', '"min-height: 24px;"'],
  ])('fits %j to a phone', (style, fitted) => {
    // The paragraph needs a word in it, because a fixed height only becomes a minimum where there
    // is text.
    expect(cleaned(`<p style="${style}">字</p>`)).toContain(fitted)
  })

  test('shortens the blanks before a date, also in an element of their own', () => {
    // 24 is the most that stays. The sample has 26 blanks, counting the `&nbsp;` and the plain
    // space after these, so two are cut.
    const blanks = '&nbsp;'.repeat(24)
    expect(cleaned(`<p><i>${blanks}&nbsp; </i>1日</p>`)).toBe(`<p><i>${blanks}</i>1日</p>`)
  })

  // A browser would collapse the four underlined spaces into one. Of two nested blanks, the inner
  // one is replaced by its content.
  test.each([
    ['<u>    </u>', '<u>&nbsp;&nbsp;&nbsp;&nbsp;</u>'],
    ['<ol type="A"></ol>', '<ol type="A" style="list-style-type: upper-alpha;"></ol>'],
    [
      '<span class="gapfilling-span"><span class="gapfilling-span">1</span></span>',
      '<span class="gapfilling-span">1</span>',
    ],
  ])('shows what the editor showed for %j', (html, shown) => {
    expect(cleaned(html)).toBe(shown)
  })

  test('follows the chosen text size, except for raised characters', () => {
    // The paragraph loses both measures. The raised character loses its line height too, but gets
    // 0.75em so that it stays smaller than the text around it.
    const own = 'font-size: 12pt; line-height: 20px'
    expect(
      cleaned(
        `<p style="${own}; color: red">x<span style="${own}; vertical-align: super">2</span></p>`,
        { noSizes: true },
      ),
    ).toBe(
      '<p style="color: red;">x<span style="font-size: 0.75em; vertical-align: super;">2</span></p>',
    )
  })

  test('does not squeeze a picture that is narrowed to the screen', () => {
    // A width, whether from a style or from the stored size "800,600", turns the height into
    // `auto`. A picture with only a height keeps it.
    expect(cleaned('<img style="width: 1200px; height: 300px">')).toContain('height: auto')
    expect(cleaned('<img data-img-size-val="800,600">')).toContain('width="800" height="600"')
    expect(cleaned('<img style="height: 20px">')).toContain('height: 20px')
  })

  test('drops its styles if the page brings its own', () => {
    expect(cleaned('<p style="color: red" class="a">a</p>', { noStyles: true })).toBe(
      '<p class="a">a</p>',
    )
  })
})

test('No element of an article takes the name of a global', () => {
  // The elements must be in the document, since only there would an id or a picture's name become
  // a property of `window`.
  document.body.append(cleanHtml('<a id="phonePlugins"></a><img name="phonePlugins">'))
  expect('phonePlugins' in window).toBe(false)
})
