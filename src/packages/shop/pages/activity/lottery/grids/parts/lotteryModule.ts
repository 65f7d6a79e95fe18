import { useLottery } from '@/domain/lottery/useLottery'
import { onMemberShow } from '@/domain/session/guard/onMemberShow'
import { definePageModule } from '@/platform/pages'

const forPoints = 1

export const lotteryModule = definePageModule('lotteryModule', () => {
  const lottery = useLottery(forPoints)
  onMemberShow(lottery.load)
  return lottery
})
