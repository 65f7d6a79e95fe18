import { watch } from 'vue'

const holders = new Map<string, number>()

/**
 * Sets an attribute on the document while any component wants it, for styles outside that
 * component.
 */
export function markDocument(name: `data-${string}`, isWanted: () => boolean) {
  function count(change: number) {
    holders.set(name, (holders.get(name) ?? 0) + change)
    document.documentElement.toggleAttribute(name, holders.get(name)! > 0)
  }
  watch(
    isWanted,
    (wanted, _before, onEnd) => {
      if (!wanted) return
      count(1)
      onEnd(() => count(-1))
    },
    { immediate: true },
  )
}
