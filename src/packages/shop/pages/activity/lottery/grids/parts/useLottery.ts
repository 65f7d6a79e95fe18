import { computed, ref } from 'vue'
import {
  getLotteryTypeData,
  receiveLottery,
  startLottery,
  type LotteryWin,
} from '@/domain/lottery/calls'
import { toast } from '@/platform/feedback'
import { isUnheard } from '@/request/outcome/failure'
import { loadable } from '@/request/load/loadable'
import { tellFailure } from '@/request/outcome/tellFailure'
import { useDeed } from '@/request/outcome/useDeed'
import type { Id } from '@/store/types'
import { oneAtATime } from '@/util/oneAtATime'
import { needsDelivery, receiveInfo, type Receiver } from './claim'
import { ringSize, useLight } from './light'
import { drawDoubt, drawnSince, noteOf } from './lostDraw'

/**
 * A lottery, from the draw to the claimed prize. The service draws, and the light only shows the
 * result.
 */
export function useLottery(type: number) {
  const info = loadable(() => getLotteryTypeData(type), {
    isEmpty: (given) => !given?.storeLottery,
  })
  const prizes = computed(() => info.content?.storeLottery?.prize?.slice(0, ringSize) ?? [])
  const light = useLight()
  const { isBusy: isDrawing, alone } = oneAtATime()
  /** The last win, and whether its popup is open. */
  const alData = ref<LotteryWin>()
  const aleartStatus = ref(false)
  /** The record for whose prize the form is open. */
  const claimed = ref<Id>()

  const deed = useDeed(drawDoubt, {
    async ask(before) {
      const { data: now } = await getLotteryTypeData(type)
      info.fill(now)
      return drawnSince(before, now)
    },
    ended: info.load,
    learnt(drawn) {
      if (drawn?.win) return show(drawn.win)
      toast(drawn ? '抽奖已完成，未查到中奖记录' : '未查到抽奖结果，请重试')
    },
  })

  function show(win: LotteryWin) {
    alData.value = win
    aleartStatus.value = true
  }

  /** Not during a draw, because the records would reveal its result. */
  async function load() {
    if (!isDrawing.value) await Promise.all([info.load(), deed.findOut()])
  }

  const draw = alone(async () => {
    const before = info.content
    if (!before || !(before.lotteryNum >= 1) || aleartStatus.value) return
    light.cell = undefined
    const answer = await deed.send(noteOf(before), () => startLottery(before.storeLottery.id))
    if (!answer) return
    const win = answer.data
    if (!win) return info.load()
    info.fill({ ...info.content!, lotteryNum: before.lotteryNum - 1 })
    const cell = prizes.value.findIndex(({ id }) => id == win.id)
    if (cell >= 0) await light.runTo(cell)
    show(win)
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
      // The records do not say whether a prize was claimed, but claiming it twice does no harm.
      return isUnheard(cause) ? toast('领取结果尚未确认，请再提交一次') : tellFailure(cause)
    }
    toast('领取成功')
    if (claimed.value === id) claimed.value = undefined
    void info.load()
  })

  return {
    info,
    prizes,
    light,
    isDrawing,
    deed,
    alData,
    aleartStatus,
    claimed,
    load,
    draw,
    closeResult,
    claim,
  }
}
