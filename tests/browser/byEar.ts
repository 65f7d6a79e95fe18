import { vi } from 'vitest'
import type { Phone } from './phone'

declare global {
  interface Window {
    heard: string[]
  }
}

/**
 * Uses the app as somebody does who only hears it: everything is found by role and name in the
 * browser's accessibility tree, and pressed without a pointer. Call it before the app is opened.
 */
export async function byEar({ page }: Phone) {
  await page.addInitScript(listen)
  const reader = await page.context().newCDPSession(page)
  const until = <Value>(check: () => Promise<Value>) => vi.waitFor(check, { timeout: 20_000 })

  async function find(role: string, name: string | RegExp) {
    const { nodes } = await reader.send('Accessibility.getFullAXTree')
    const there = nodes.filter((node) => !node.ignored && node.role?.value === role)
    const nameOf = (node: (typeof nodes)[number]) => String(node.name?.value ?? '')
    const found = there.find((node) =>
      typeof name === 'string' ? nameOf(node) === name : name.test(nameOf(node)),
    )
    if (found) return found.backendDOMNodeId!
    throw new Error(`No ${role} is called ${name}, only: ${there.map(nameOf).join(' ¦ ')}`)
  }

  return {
    /** Waits until there is something with this role and name. */
    meet: (role: string, name: string | RegExp) => until(() => find(role, name)),
    async press(role: string, name: string | RegExp) {
      const backendNodeId = await until(() => find(role, name))
      const { object } = await reader.send('DOM.resolveNode', { backendNodeId })
      await reader.send('Runtime.callFunctionOn', {
        objectId: object.objectId,
        functionDeclaration: 'function () { heard = []; this.click() }',
      })
    },
    /** Waits until this has been read aloud since the last press. */
    hear: (text: string | RegExp) =>
      until(async () => {
        const heard = await page.evaluate(() => window.heard)
        if (
          !heard.some((line) => (typeof text === 'string' ? line.includes(text) : text.test(line)))
        )
          throw new Error(`Nobody said ${text}, only: ${heard.join(' ¦ ')}`)
      }),
  }
}

/**
 * Runs in the browser. Notes what takes the focus, and what a screen reader announces by itself: a
 * change in a live region, or a new alert. A new region of another kind is silent.
 */
function listen() {
  window.heard = []
  const say = (element: Element) =>
    element.closest('[inert], [aria-hidden=true]') ||
    window.heard.push(element.ariaLabel || (element as HTMLElement).innerText || '')
  addEventListener('focusin', ({ target }) => say(target as Element), true)

  const regions = '[role=status], [role=alert], [aria-live]'
  const known = new WeakSet<Element>()
  new MutationObserver((changes) => {
    const changed = changes.map(({ target }) =>
      (target instanceof Element ? target : target.parentElement)?.closest(regions),
    )
    for (const region of new Set(changed)) if (region && known.has(region)) say(region)
    for (const region of document.querySelectorAll(regions)) {
      if (!known.has(region) && region.role === 'alert') say(region)
      known.add(region)
    }
  }).observe(document, { subtree: true, childList: true, characterData: true })
}
