import { computed, ref, shallowRef } from 'vue'
import { usePagedList } from '@/request/load/usePagedList'
import { toast } from '@/platform/feedback'
import { definePageModule, isOpen, navigateTo, onChoice, pagePath } from '@/platform/pages'
import { requestMessageConsent } from '@/platform/vendors/push'
import { memberCall, memberDeed, silent } from '@/request/school/calls'
import { rowsOf } from '@/request/load/rowsOf'
import { currentProvince } from '@/domain/major/currentProvince'
import { useRootStore } from '@/store'
import type { Id, Region } from '@/store/types'

interface SubscribeMessage {
  id: Id
  name: string
  /** Identifies the notice to the phone's messaging service. */
  tempId: string
}

/** 1 lists the notices that the learner can still subscribe to, 0 the others. */
type Listed = 1 | 0

const subscribeRoutine = memberCall<SubscribeMessage[]>(
  '/api-pro/school/member/subscribe/routine',
  'POST',
)
const subscribeAdd = memberDeed('/api-pro/school/member/subscribe/add', 'POST')

export const subscriptionModule = definePageModule('subscriptionModule', (page) => {
  const store = useRootStore()
  const active = ref<Listed>(1)
  const located = ref('')
  const chosen = shallowRef<Region>()
  const own = computed(() => chosen.value ?? (store.adress || undefined))
  const region = computed(() => own.value?.label || located.value)

  onChoice('selectRegion', (picked) => {
    chosen.value = picked
    // A self-study learner's region belongs to their major, so leave it.
    if (!store.isZk) store.setAdress(picked)
  })

  /** The service wants a region without 省, but with any other ending: 湖南, but 北京市. */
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
    selectArea: () =>
      navigateTo(pagePath('/packages/course/views/majors/area/area', { areaId: own.value?.value })),

    selectTab(chosen: Listed) {
      active.value = chosen
      return list.restart({ clear: true })
    },

    /** Finds the region of a learner who has never chosen one. */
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
