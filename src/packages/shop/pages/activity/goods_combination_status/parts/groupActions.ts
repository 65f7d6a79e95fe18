import type { CombinationPink } from '@/domain/promotion/groupBuy/calls'
import { groupStates } from '@/domain/promotion/groupBuy/groupStates'

type Group = Pick<
  CombinationPink,
  'pinkBool' | 'userBool' | 'isOk' | 'count' | 'currentPinkOrder'
> & {
  pinkT: Pick<CombinationPink['pinkT'], 'stopTime'>
}

type GroupAction = 'invite' | 'expired' | 'join' | 'again' | 'cancel' | 'order'

/**
 * The actions that a group offers its viewer at a given moment, in the order in which they show.
 */
export function groupActions(group: Group, now: number): GroupAction[] {
  const { pinkBool, userBool, isOk, count, currentPinkOrder, pinkT } = group
  if (pinkBool == groupStates.full) return currentPinkOrder ? ['again', 'order'] : ['again']
  if (pinkBool == groupStates.failed) return ['again']
  if (Number(pinkT.stopTime) <= now) return isOk == 0 ? ['expired'] : []
  if (userBool == 1) return isOk == 0 ? ['invite', 'cancel'] : ['cancel']
  return Number(count) > 0 ? ['join'] : []
}
