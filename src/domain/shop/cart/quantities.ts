import { shallowReactive } from 'vue'
import { tellAndReload } from '@/request/outcome/tellAndReload'
import type { Id } from '@/store/types'
import { changeCartNum, type CartLine } from './calls'

/**
 * Sends changes of quantity to the shop. The new number shows at once, and the old one returns if
 * the shop refuses. Changes to one line are sent one after the other, so the last one wins.
 */
export function useQuantities(onTaken: (id: Id, cartNum: number) => void, reload: () => unknown) {
  const pending = shallowReactive(new Map<Id, { cartNum: number; isTaken: Promise<boolean> }>())

  async function send(id: Id, cartNum: number, before?: Promise<unknown>) {
    await before
    try {
      await changeCartNum(id, cartNum)
      onTaken(id, cartNum)
      return true
    } catch (reason) {
      tellAndReload(reload)(reason)
      return false
    }
  }

  async function setQuantity({ id }: CartLine, cartNum: number) {
    const change = { cartNum, isTaken: send(id, cartNum, pending.get(id)?.isTaken) }
    pending.set(id, change)
    await change.isTaken
    if (pending.get(id) === change) pending.delete(id)
  }

  /**
   * Resolves when no change is pending, with true if the shop has the numbers that the page shows.
   */
  async function settled(): Promise<boolean> {
    if (pending.size === 0) return true
    const taken = await Promise.all([...pending.values()].map(({ isTaken }) => isTaken))
    return (await settled()) && taken.every(Boolean)
  }

  const quantityOf = ({ id, cartNum }: CartLine) =>
    pending.get(id)?.cartNum ?? (Number(cartNum) || 0)
  return { quantityOf, setQuantity, settled }
}
