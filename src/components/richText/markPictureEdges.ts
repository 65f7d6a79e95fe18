/**
 * Marks the pictures that have words right before or after them, at any depth. Pictures in a row
 * are often slices of one, and must stay together.
 */
export function markPictureEdges(content: DocumentFragment) {
  const walker = document.createTreeWalker(content, NodeFilter.SHOW_ELEMENT | NodeFilter.SHOW_TEXT)
  let last: Element | 'words' | undefined
  for (let node = walker.nextNode(); node; node = walker.nextNode()) {
    if (['IMG', 'VIDEO'].includes(node.nodeName)) {
      const picture = node as Element
      if (last === 'words') picture.classList.add('after-words')
      last = picture
    } else if (node.nodeType === Node.TEXT_NODE && node.nodeValue?.trim()) {
      if (last && last !== 'words') last.classList.add('before-words')
      last = 'words'
    }
  }
}
