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
  if (table.querySelector('img') || tables.some((one) => columnsOf(one) > 4)) return
  box.classList.add('fits')
  for (const part of box.querySelectorAll<HTMLElement>('[width], [style], [nowrap]'))
    if (!part.closest('math')) dropWidth(part)
  for (const one of tables) one.style.width = '100%'
}

const columnsOf = ({ rows }: HTMLTableElement) =>
  Math.max(
    0,
    ...[...rows].map(({ cells }) => [...cells].reduce((sum, cell) => sum + cell.colSpan, 0)),
  )

/** Word processors give every column the width that it has on paper. Shares of the width stay. */
function dropWidth(element: HTMLElement) {
  element.removeAttribute('nowrap')
  if (!element.getAttribute('width')?.endsWith('%')) element.removeAttribute('width')
  if (!element.style.width.endsWith('%')) element.style.width = ''
  element.style.minWidth = ''
}
