const marked = '[data-container]'

/**
 * Replaces container queries. An element with `data-container` gets its units as `--cqw` and
 * `--cqh`, which styles use as `var(--cqw, 1cqw)`. It also gets `data-narrow` while it is narrower
 * than the number of points in that attribute.
 */
export function measureContainers() {
  const sizes = new ResizeObserver((entries) => {
    for (const { target, contentRect } of entries) tell(target as HTMLElement, contentRect)
  })
  new MutationObserver((changes) => {
    for (const { addedNodes, removedNodes } of changes)
      for (const container of [...addedNodes, ...removedNodes].flatMap(containersIn))
        if (container.isConnected) sizes.observe(container)
        else sizes.unobserve(container)
  }).observe(document.body, { childList: true, subtree: true })
}

function containersIn(node: Node) {
  if (!(node instanceof Element)) return []
  return [...(node.matches(marked) ? [node] : []), ...node.querySelectorAll(marked)]
}

function tell(container: HTMLElement, { width, height }: DOMRectReadOnly) {
  container.style.setProperty('--cqw', `${width / 100}px`)
  container.style.setProperty('--cqh', `${height / 100}px`)
  container.toggleAttribute('data-narrow', width < Number(container.dataset.container))
}
