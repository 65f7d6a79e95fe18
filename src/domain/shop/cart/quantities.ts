import { shallowReactive } from 'vue'
import { tellAndReload } from '@/request/outcome/tellAndReload'
import type { Id } from '@/store/types'
import { changeCartNum, type CartLine } from './calls'

/**
 * Changes of quantity on their way to the shop. The new number shows at once and gives way to the
 * old one when it is refused. Those of one line go out one after the other, so the last one stays.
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

  /** Ends when no change is on its way: true when the shop has the numbers that were shown. */
  async function settled(): Promise<boolean> {
    if (pending.size === 0) return true
    const taken = await Promise.all([...pending.values()].map(({ isTaken }) => isTaken))
    return (await settled()) && taken.every(Boolean)
  }

  const quantityOf = ({ id, cartNum }: CartLine) =>
    pending.get(id)?.cartNum ?? (Number(cartNum) || 0)
  return { quantityOf, setQuantity, settled }
}
