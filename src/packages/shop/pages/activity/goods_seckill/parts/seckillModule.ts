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
import { loadable } from '@/request/load/loadable'
import { parseList } from '@/util/parseList'

/** By the status of the slot. With any other it is over. */
const buttons: Record<number, string> = { 1: '未开始', 2: '马上抢' }

export const seckillModule = definePageModule('seckillModule', (page) => {
  const slots = loadable(getSeckillHeaderApi, {
    initial: [] as SeckillSlot[],
    read: ({ data }) => data || [],
  })
  /** The first slot is the open one, whichever runs. */
  const active = ref(0)
  const slot = computed(() => slots.content[active.value])
  const list = usePagedList(shopPages((paging) => getSeckillList(slot.value!.id, paging)))

  const banners = computed(() =>
    parseList(slot.value?.slide).flatMap(
      (slide) => (slide as { sattDir?: string } | null)?.sattDir || [],
    ),
  )
  const button = computed(() => slot.value && buttons[slot.value.status])

  async function load() {
    await slots.load()
    if (slots.state === 'empty' && topPage() === page)
      await leadOn(page, '暂无秒杀活动', () => switchTab('/views/homes/home/home'))
  }

  function choose(place: number) {
    if (place === active.value) return
    active.value = place
    void list.restart({ clear: true })
  }

  return { slots, active, list, banners, button, load, choose }
})
