/**
 * Marks the pictures that have words right before or after them, at any depth. Pictures in a row
 * are often slices of one, and must stay together. So breaks and blanks after a picture, which
 * would be lines without words, are marked or emptied.
 */
export function markPictureEdges(content: DocumentFragment) {
  const walker = document.createTreeWalker(content, NodeFilter.SHOW_ELEMENT | NodeFilter.SHOW_TEXT)
  let last: Element | 'words' | undefined
  for (let node = walker.nextNode(); node; node = walker.nextNode()) {
    const picture = last === 'words' ? undefined : last
    if (['IMG', 'VIDEO'].includes(node.nodeName)) {
      if (last === 'words') (node as Element).classList.add('after-words')
      last = node as Element
    } else if (node.nodeName === 'BR') {
      if (picture) (node as Element).classList.add('after-picture')
    } else if (node.nodeType === Node.TEXT_NODE) {
      if (node.nodeValue?.trim()) {
        picture?.classList.add('before-words')
        last = 'words'
      } else if (picture) node.nodeValue = ''
    }
  }
}
