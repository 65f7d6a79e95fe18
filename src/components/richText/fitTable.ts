/**
 * A table of up to four columns takes the screen's width, because a learner may miss what lies
 * beside the screen. Wider ones scroll, and so do those with pictures.
 */
export function fitTable(table: HTMLTableElement) {
  if (table.parentElement?.closest('table')) return
  const box = document.createElement('div')
  box.className = 'table-scroller'
  table.replaceWith(box)
  box.append(table)
  // An indent would push it off the screen, on either side.
  if (parseFloat(table.style.marginLeft)) table.style.marginLeft = ''

  const tables = [table, ...table.querySelectorAll('table')]
  if (table.querySelector('img') || tables.some(isWide)) return
  box.classList.add('fits')
  for (const part of box.querySelectorAll<HTMLElement>('[width], [style], [nowrap]'))
    // A narrower field would cut its words.
    if (!part.closest('math, input, select, textarea')) dropWidth(part)
  for (const one of tables) one.style.width = '100%'
}

/** Word processors let a cell span several columns if its edge differs from that of another row. */
const isWide = ({ rows }: HTMLTableElement) => [...rows].some(({ cells }) => cells.length > 4)

/**
 * Word processors give every column the width that it has on paper. Shares of the width stay, and
 * so do short lines to write on.
 */
function dropWidth(element: HTMLElement) {
  element.removeAttribute('nowrap')
  if (!element.matches('table, col, td, th') && parseFloat(element.style.width) < 150) return
  if (!element.getAttribute('width')?.endsWith('%')) element.removeAttribute('width')
  if (!element.style.width.endsWith('%')) element.style.width = ''
  element.style.minWidth = ''
}
