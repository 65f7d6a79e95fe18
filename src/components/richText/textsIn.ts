/** The pieces of text in an element, at any depth. They may be changed while they are read. */
export function* textsIn(element: Node) {
  const walker = document.createTreeWalker(element, NodeFilter.SHOW_TEXT)
  while (walker.nextNode()) yield walker.currentNode as Text
}
