import { computed, reactive, ref } from 'vue'
import type { CartLine } from '@/domain/shop/cart/calls'
import { totalOf } from '@/domain/shop/cart/cartRules'
import type { Id } from '@/store/types'

/** Tracks which lines are ticked. A line on sale is ticked until the member unticks it. */
export function useSelection(lines: () => CartLine[]) {
  const isManaging = ref(false)
  const ticks = reactive(new Map<Id, boolean>())

  /** A line that needs a new choice can be deleted or added to the favourites, but not bought. */
  const canTick = (line: CartLine) => line.attrStatus || isManaging.value
  const isTicked = (line: CartLine) => canTick(line) && (ticks.get(line.id) ?? line.attrStatus)
  function tick(line: CartLine, on: boolean) {
    if (canTick(line)) ticks.set(line.id, on)
  }

  const selected = computed(() => lines().filter(isTicked))

  function manage() {
    isManaging.value = !isManaging.value
    for (const line of lines()) if (!line.attrStatus) ticks.delete(line.id)
  }

  return reactive({
    isManaging,
    selected,
    selectCountPrice: computed(() => totalOf(selected.value)),
    isAllSelect: computed(
      () => selected.value.length > 0 && selected.value.length === lines().filter(canTick).length,
    ),
    canTick,
    isTicked,
    tick,
    tickAll: (on: boolean) => lines().forEach((line) => tick(line, on)),
    /** Ticks all lines on sale again. */
    reset: () => ticks.clear(),
    manage,
  })
}
