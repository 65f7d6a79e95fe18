/*
 * Sets up the lottery of one fixed type for its page and hands `load` to `onMemberShow`.
 */
import { onMemberShow } from '@/domain/session/guard/onMemberShow'
import { definePageModule } from '@/platform/pages'
import { useLottery } from './useLottery'

const forPoints = 1

export const lotteryModule = definePageModule('lotteryModule', () => {
  const lottery = useLottery(forPoints)
  onMemberShow(lottery.load)
  return lottery
})
