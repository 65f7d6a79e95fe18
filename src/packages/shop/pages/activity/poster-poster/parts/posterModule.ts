/*
 * Loads a group buy and draws its poster each time the page shows. `load` gets the group first,
 * then draws under a mask, and leaves either a poster or a `failure`. For a bargain it only sets
 * the title and nothing is loaded.
 */
import { ref } from 'vue'
import { usePoster } from '@/domain/poster/usePoster'
import { getCombinationPink } from '@/domain/promotion/groupBuy/calls'
import { loadOrLeave } from '@/domain/promotion/loadOrLeave'
import { groupPath } from '@/domain/shop/activityPaths'
import { requiredQuery } from '@/domain/shop/requiredQuery'
import { definePageModule, onPageShow, switchTab, topPage } from '@/platform/pages'
import { underMask } from '@/platform/underMask'
import { failureOf, type Failure } from '@/request/outcome/failure'
import { loadable } from '@/request/load/loadable'
import { useRootStore } from '@/store'
import { siteAddress } from '@/store/schoolSite'
import { groupPoster } from './groupPoster'

export const posterModule = definePageModule('posterModule', (page) => {
  const store = useRootStore()
  const type = requiredQuery('type', '参数错误')
  // Without a type the id is not even asked for, and the empty value then keeps the title and the
  // loading from being set up.
  const id = type && requiredQuery('id', '参数错误')
  const isBargain = type === '1'
  if (id) page.bar.title = isBargain ? '砍价海报' : '拼团海报'

  const group = loadable(() => getCombinationPink(id))
  const poster = usePoster()
  /** Why the poster could not be drawn. */
  const failure = ref<Failure>()

  async function load() {
    const hasCome = await loadOrLeave(page, group, () => switchTab('/views/homes/home/home'))
    // The learner may have left during the request, and then nothing is drawn.
    if (!hasCome || !group.content || topPage() !== page) return

    // Cleared first, so that an earlier failure does not outlast a new attempt.
    failure.value = undefined
    const drawing = groupPoster(group.content, siteAddress(groupPath(id), { spread: store.uid }))
    await underMask('海报生成中', () => poster.take(drawing)).catch((cause) => {
      failure.value = failureOf(cause)
    })
  }

  if (id && !isBargain) onPageShow(load)

  return { isBargain, group, poster, failure, load, save: poster.saveAndTell }
})
