/**
 * Marks the pictures that have words right before or after them, at any depth. Pictures in a row
 * are often slices of one, and must stay together. So breaks and blanks after a picture, which
 * would be lines without words, are marked or emptied. Small pictures count as words.
 */
export function markPictureEdges(content: Node) {
  const walker = document.createTreeWalker(content, NodeFilter.SHOW_ELEMENT | NodeFilter.SHOW_TEXT)
  let last: Element | 'words' | undefined
  for (let node = walker.nextNode(); node; node = walker.nextNode()) {
    const picture = last === 'words' ? undefined : last
    if (node instanceof Element && node.matches('img:not(.small), video')) {
      node.classList.toggle('after-words', last === 'words')
      node.classList.remove('before-words')
      last = node
    } else if (node.nodeName === 'BR') {
      ;(node as Element).classList.toggle('after-picture', !!picture)
    } else if (node.nodeName === 'IMG' || node.nodeValue?.trim()) {
      picture?.classList.add('before-words')
      last = 'words'
    } else if (picture && node.nodeType === Node.TEXT_NODE) node.nodeValue = ''
  }
}
