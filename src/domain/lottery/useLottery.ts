import { computed, ref } from 'vue'
import { toast } from '@/platform/feedback'
import { failureOf } from '@/request/failure'
import { loadable } from '@/request/loadable'
import { tellFailure } from '@/request/tellFailure'
import type { Id } from '@/store/types'
import { oneAtATime } from '@/util/oneAtATime'
import { getLotteryTypeData, receiveLottery, startLottery, type LotteryWin } from './calls'
import { needsDelivery, receiveInfo, type Receiver } from './claim'
import { ringSize, useLight } from './light'

/** A lottery from the draw to the claimed prize. The service draws; the light only shows it. */
export function useLottery(type: number) {
  const info = loadable(() => getLotteryTypeData(type), {
    isEmpty: (given) => !given?.storeLottery,
  })
  const prizes = computed(() => info.content?.storeLottery?.prize?.slice(0, ringSize) ?? [])
  const light = useLight()
  const { isBusy: isDrawing, alone } = oneAtATime()
  /** The last win, and whether its popup shows. */
  const alData = ref<LotteryWin>()
  const aleartStatus = ref(false)
  /** The record whose prize the form is open for. */
  const claimed = ref<Id>()

  /** Not during a draw: the records would give its result away. */
  const load = () => isDrawing.value || info.load()

  const draw = alone(async () => {
    const before = info.content
    if (!before || !(before.lotteryNum >= 1) || aleartStatus.value) return
    light.cell = undefined
    try {
      const { data: win } = await startLottery(before.storeLottery.id)
      info.fill({ ...info.content!, lotteryNum: before.lotteryNum - 1 })
      const cell = prizes.value.findIndex(({ id }) => id == win.id)
      if (cell >= 0) await light.runTo(cell)
      alData.value = win
      aleartStatus.value = true
    } catch (cause) {
      tellFailure(cause)
      // A draw whose answer was lost may have won something.
      if (failureOf(cause).kind === 'offline') void info.load()
    }
  })

  function closeResult() {
    if (!aleartStatus.value) return
    aleartStatus.value = false
    if (needsDelivery(alData.value!)) claimed.value = alData.value!.recordId
    void info.load()
  }

  const claim = oneAtATime().alone(async (receiver: Receiver) => {
    const id = claimed.value
    if (id === undefined) return
    try {
      await receiveLottery({ id, receiveInfo: receiveInfo(receiver) })
    } catch (cause) {
      return tellFailure(cause)
    }
    toast('领取成功')
    claimed.value = undefined
    void info.load()
  })

  return {
    info,
    prizes,
    light,
    isDrawing,
    alData,
    aleartStatus,
    claimed,
    load,
    draw,
    closeResult,
    claim,
  }
}
