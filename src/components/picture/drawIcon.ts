import { h, markRaw, type VNode } from 'vue'

export type Shape = [tag: string, attributes: Record<string, string>, ...inner: Shape[]]

/** Every import from `~icons` is made with it (`build/iconCompiler.ts`). */
export function drawIcon(text: string) {
  let icon: Shape | undefined
  const read = () => (icon ??= JSON.parse(text) as Shape)

  function fill({ el }: VNode) {
    const [, , ...shapes] = read()
    // Each icon needs gradients of its own: the browser does not draw those of a copy on a covered
    // page.
    const name = `icon-${Math.random().toString(36).slice(2)}-`
    draw(el as Element, shapes, name)
  }
  function render() {
    const [tag, attributes] = read()
    return h(tag, { ...attributes, onVnodeBeforeMount: fill })
  }
  return markRaw({ render })
}

/**
 * Element by element, because the browser sets up a parser for every `innerHTML`, which takes
 * longer.
 */
function draw(parent: Element, shapes: Shape[], name: string) {
  for (const [tag, attributes, ...inner] of shapes) {
    const shape = document.createElementNS(parent.namespaceURI, tag)
    for (const key in attributes) shape.setAttribute(key, attributes[key]!.replace('@', name))
    draw(shape, inner, name)
    parent.append(shape)
  }
}
