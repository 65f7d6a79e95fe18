import { computed, ref } from 'vue'
import { usePagedList } from '@/request/load/usePagedList'
import { toast } from '@/platform/feedback'
import { definePageModule, isOpen, navigateTo } from '@/platform/pages'
import { requestMessageConsent } from '@/platform/vendors/push'
import { memberCall, memberDeed, silent } from '@/request/school/calls'
import { rowsOf } from '@/request/load/rowsOf'
import { currentProvince } from '@/domain/major/currentProvince'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'

interface SubscribeMessage {
  id: Id
  name: string
  /** What the phone's messaging service knows the notice by. */
  tempId: string
}

/** The service asks: does the list hold what can still be subscribed to? */
type Listed = 1 | 0

const subscribeRoutine = memberCall<SubscribeMessage[]>(
  '/api-pro/school/member/subscribe/routine',
  'POST',
)
const subscribeAdd = memberDeed('/api-pro/school/member/subscribe/add', 'POST')

export const selectArea = () => navigateTo('/packages/course/views/majors/area/area')

export const subscriptionModule = definePageModule('subscriptionModule', (page) => {
  const store = useRootStore()
  const active = ref<Listed>(1)
  const located = ref('')
  const region = computed(() => (store.adress || undefined)?.label || located.value)

  /** Of a region only the 省 is left out: 湖南, but 北京市. */
  const asked = () => ({ area: region.value.replace('省', ''), specialtyId: store.curMajorId })

  const list = usePagedList<SubscribeMessage>(
    async () => {
      if (!region.value || !store.isLogin) return []
      const call = subscribeRoutine({ ...asked(), isSubscribe: active.value }, silent)
      return rowsOf(call, ({ data }) => data)
    },
    { size: Infinity },
  )

  return {
    active,
    region,
    list,

    selectTab(chosen: Listed) {
      active.value = chosen
      return list.restart({ clear: true })
    },

    /** Spares a learner who has never named a region the choice. */
    async locate() {
      located.value = (await currentProvince()) ?? ''
    },

    async onSubscribe({ id, tempId }: SubscribeMessage) {
      const { code } = await subscribeAdd({
        ...asked(),
        messageId: id,
        type: '2',
        orgId: store.orgDeptId,
      })
      void list.refresh()
      if (code !== 200 || !isOpen(page)) return
      await requestMessageConsent(tempId).then(
        () => toast('订阅成功', { icon: 'success' }),
        () => {},
      )
    },
  }
})
