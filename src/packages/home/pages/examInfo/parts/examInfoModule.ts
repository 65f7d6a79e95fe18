import { computed } from 'vue'
import { definePageModule } from '@/platform/pages'
import { useRootStore } from '@/store'
import { dayCount } from '@/util/dates'
import { useTimeAxis } from '../../examination/parts/useTimeAxis'

export const examInfoModule = definePageModule('examInfoModule', () => {
  const store = useRootStore()
  const { timeAxis, progress, getTimeAxis } = useTimeAxis(() => ({
    userId: store.userInfo.userId,
    majorId: store.curMajorId,
  }))
  return {
    examInfo: timeAxis,
    progress,
    getData: getTimeAxis,
    dayStr: computed(() => String(dayCount(timeAxis.value?.startTime))),
  }
})
