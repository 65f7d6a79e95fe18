import { reactive, watch } from 'vue'
import type { BarrageItem, CCViewEvents } from '@/platform/vendors/ccView'
import { toast } from '@/platform/feedback'
import { logger } from '@/util/logger'
import type { CallView } from '../nativeView'

const log = logger('domain/video/cc/barrage/useBarrage')

interface FlyingItem extends BarrageItem {
  /** Counts up, so that comments use the lines in turn. */
  number: number
}

/** Comments that fly across the video: which ones, how they look, and how the learner sends one. */
export function useBarrage(call: CallView, currentTime: () => number) {
  let barrageList: BarrageItem[] = []
  let sending: BarrageItem | undefined
  let count = 0

  const barrage = reactive({
    barrageOpen: true,
    flying: [] as FlyingItem[],
    /** The text being written. It stays until the service has accepted it. */
    barrageText: '',
    color: '#ffffff',
    /** The font size is in pixels, the others go from 0 to 100. */
    settings: { opacity: 90, fontSize: 16, speed: 50, area: 50 },
    start(videoId: string) {
      call('initBarrage')
      call('setBarrageVideoId', videoId)
    },
    toggle() {
      barrage.barrageOpen = !barrage.barrageOpen
      barrage.flying = []
    },
    resetBarrageList: () => void (barrageList = []),
    clean() {
      barrageList = []
      barrage.flying = []
    },
    landed(item: FlyingItem) {
      barrage.flying = barrage.flying.filter(({ number }) => number !== item.number)
    },
    send() {
      const pt = Math.round(currentTime() * 1000)
      sending = { content: barrage.barrageText.trim(), color: barrage.color, pt }
      if (!call('sendBarrage', sending)) barrage.events.sendBarrageError('')
    },
    events: {
      acceptBarrageEvent: ({ detail }) => void barrageList.push(...detail),
      barrageError: log.warn,
      sendBarrageSuccess() {
        if (sending) add(sending)
        // The learner may already be writing the next one.
        if (barrage.barrageText.trim() === sending?.content) barrage.barrageText = ''
      },
      sendBarrageError: (reason: string) => toast(reason || '弹幕发送失败'),
    } satisfies Partial<CCViewEvents>,
  })

  function add(item: BarrageItem) {
    if (barrage.barrageOpen) barrage.flying.push({ ...item, number: count++ })
  }

  watch(currentTime, (seconds) => {
    call('postBarrageTime', seconds)
    const isDue = ({ pt }: BarrageItem) => pt !== undefined && pt / 1000 - seconds <= 1
    barrageList.filter(isDue).forEach(add)
    barrageList = barrageList.filter((item) => !isDue(item))
  })

  return barrage
}

export type BarrageState = ReturnType<typeof useBarrage>
