import { watch } from 'vue'

const holders = new Map<string, number>()

/** Gives the document this attribute while any component asks for it, for styles above that one. */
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
