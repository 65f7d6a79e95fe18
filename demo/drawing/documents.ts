/**
 * Makes documents from a title and three fixed headings, as a PDF, as RTF or as plain text. The
 * PDF and the RTF write each character as UTF-16 code units in digits, so these two hold nothing
 * but ASCII.
 */
const body = ['一、本章要点', '二、典型例题', '三、课后自测']

const codeUnits = (text: string) => text.split('').map((unit) => unit.charCodeAt(0))

/** One page in a Chinese font that every PDF reader has built in. */
export function pdf(title: string) {
  const line = (text: string, size: number, y: number) => {
    // The font's encoding reads two bytes per character, hence four digits: 'A' becomes 0041.
    const hex = codeUnits(text).map((unit) => unit.toString(16).padStart(4, '0'))
    return `BT /F ${size} Tf 72 ${y} Td <${hex.join('')}> Tj ET`
  }
  const page = [line(title, 22, 760), ...body.map((text, row) => line(text, 14, 700 - row * 32))]
  const content = page.join('\n')
  // An object's number is its place plus 1, and references such as `4 0 R` rely on this order.
  const objects = [
    '<</Type/Catalog/Pages 2 0 R>>',
    '<</Type/Pages/Kids[3 0 R]/Count 1>>',
    '<</Type/Page/Parent 2 0 R/MediaBox[0 0 595 842]/Contents 4 0 R/Resources<</Font<</F 5 0 R>>>>>>',
    `<</Length ${content.length}>>\nstream\n${content}\nendstream`,
    '<</Type/Font/Subtype/Type0/BaseFont/STSong-Light/Encoding/UniGB-UCS2-H/DescendantFonts[6 0 R]>>',
    '<</Type/Font/Subtype/CIDFontType0/BaseFont/STSong-Light/CIDSystemInfo<</Registry(Adobe)/Ordering(GB1)/Supplement 2>>>>',
  ]
  let file = '%PDF-1.4\n'
  let table = `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n`
  objects.forEach((object, place) => {
    // The table needs byte offsets. As all is ASCII, `file.length` gives them, but only before the
    // object is appended. The first is 9, the length of the header.
    table += `${String(file.length).padStart(10, '0')} 00000 n \n`
    file += `${place + 1} 0 obj\n${object}\nendobj\n`
  })
  const trailer = `trailer\n<</Size ${objects.length + 1}/Root 1 0 R>>`
  return `${file}${table}${trailer}\nstartxref\n${file.length}\n%%EOF\n`
}

/** Word processors open this as a text, and presentation programs as an outline. */
export function richText(title: string) {
  // RTF takes signed 16-bit numbers, so units from 32768 up wrap: 35838 becomes -29698.
  const signed = (unit: number) => (unit << 16) >> 16
  const paragraphs = [title, ...body].map((text) =>
    codeUnits(text)
      .map((unit) => `\\u${signed(unit)}?`)
      .join(''),
  )
  return `{\\rtf1\\ansi ${paragraphs.join('\\par ')}}`
}

export const plainText = (title: string) => [title, ...body].join('\n')
