/*
 * Shows the time slots of the flash sales, with the goods and banners of the open one. `chosen`
 * holds an id, from which `active`, `slot`, `banners` and `button` are derived, so the open slot
 * survives a reload that moves it to another place. The clock drives reloads as well: when a
 * slot's start or end has come but its status has not followed, `load` asks again.
 */
import { computed, ref } from 'vue'
import { usePagedList } from '@/request/load/usePagedList'
import {
  getSeckillHeaderApi,
  getSeckillList,
  type SeckillSlot,
} from '@/domain/promotion/seckill/calls'
import { shopPages } from '@/request/shop/callShop'
import { leadOn } from '@/platform/leadOn'
import { definePageModule, switchTab, topPage } from '@/platform/pages'
import { onMoment } from '@/platform/pages/moments'
import { loadable } from '@/request/load/loadable'
import type { Id } from '@/store/types'
import { useClock } from '@/util/clock'
import { readMoment, serviceMidnight } from '@/util/dates'
import { parseList } from '@/util/parseList'

/** When a time of day comes today in China. */
function momentToday(now: number, time: string) {
  // The day 2000-01-01 cancels out, since its midnight is subtracted again: 10:00 leaves
  // 36,000,000 ms, which are added to today's midnight.
  const moment = Number(readMoment(`2000-01-01 ${time}`))
  return serviceMidnight(now) + moment - serviceMidnight(moment)
}

/** Texts by the slot's status. A slot with any other status is over. */
const buttons: Record<number, string> = { 1: '未开始', 2: '马上抢' }

export const seckillModule = definePageModule('seckillModule', (page) => {
  const slots = loadable(getSeckillHeaderApi, {
    initial: [] as SeckillSlot[],
    read: ({ data }) => data || [],
  })
  /** The tapped slot. Until there is one, the first slot is open, whichever is running. */
  const chosen = ref<Id>()
  // `findIndex` gives -1 for an id that is unset or gone, and `Math.max` turns that into the first
  // place.
  const active = computed(() =>
    Math.max(
      0,
      slots.content.findIndex(({ id }) => id === chosen.value),
    ),
  )
  const slot = computed(() => slots.content[active.value])
  const list = usePagedList(shopPages((paging) => getSeckillList(slot.value!.id, paging)))

  const banners = computed(() =>
    parseList(slot.value?.slide).flatMap(
      (slide) => (slide as { sattDir?: string } | null)?.sattDir || [],
    ),
  )
  const button = computed(() => slot.value && buttons[slot.value.status])

  async function load() {
    // Noted before the request, because the open slot can change with the answer. The same slot
    // keeps its list and refreshes it, while another one starts a cleared list. On the first load
    // there is no slot yet, and the list is left alone.
    const before = slot.value?.id
    const hasCome = await slots.load()
    if (hasCome && before !== undefined && slot.value)
      await (slot.value.id === before ? list.refresh() : list.restart({ clear: true }))
    if (slots.state === 'empty' && topPage() === page)
      await leadOn(page, '暂无秒杀活动', () => switchTab('/views/homes/home/home'))
  }

  function choose(place: number) {
    if (place === active.value) return
    chosen.value = slots.content[place]?.id
    void list.restart({ clear: true })
  }

  const clock = useClock()
  const turnsOf = ({ time }: SeckillSlot) =>
    time?.split(',').map((part) => momentToday(clock.value, part)) ?? []
  // Before the first turn of the day this is -Infinity, which equals no turn, so `isBehind` is
  // then false.
  const latestTurn = () =>
    Math.max(...slots.content.flatMap(turnsOf).filter((turn) => turn <= clock.value))
  /** Whether the shop still has to start or end a slot whose time has come. */
  const isBehind = () =>
    slots.content.some((slot) => turnsOf(slot)[slot.status == 2 ? 1 : 0] === latestTurn())
  // With a slot from 10:00 to 12:00 and status 1, the turn at 10:00 matches its start, so it
  // loads. Once the status is 2, its end at 12:00 is compared instead, and the reloads stop.
  onMoment(latestTurn, () => {
    if (!slots.isLoading && (isBehind() || list.phase === 'failed')) void load()
  })

  return { slots, active, list, banners, button, load, choose }
})
