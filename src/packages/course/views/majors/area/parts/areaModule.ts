import { computed, ref } from 'vue'
import { definePageModule } from '@/platform/pages'
import { quiet } from '@/request/calls'
import { currentProvince } from '@/domain/major/currentProvince'
import { zKGetMajorTree, type ZkTreeNode } from '@/store/api/selfStudy'

/** The regions that offer self-study exams, and the one that the phone is in. */
export const areaModule = definePageModule('areaModule', () => {
  const province = ref('湖南')
  const place = ref<'locating' | 'found' | 'unknown'>('locating')
  const zkList = ref<ZkTreeNode[]>([])
  const progress = ref<'loading' | 'failed' | 'done'>('loading')

  return {
    place,
    zkList,
    progress,
    /** Without a region of that name the school has to tell by the name what it means. */
    area: computed(() => ({
      label: province.value,
      value: zkList.value.findLast(({ label }) => province.value.includes(label))?.value ?? null,
    })),

    async zKGetMajorTree() {
      progress.value = 'loading'
      const { code, data } = await zKGetMajorTree({}, quiet)
      if (code === 200) zkList.value = data?.[0]?.children ?? []
      progress.value = code === 200 ? 'done' : 'failed'
    },

    async locate() {
      const found = await currentProvince()
      if (found) province.value = found
      place.value = found ? 'found' : 'unknown'
    },
  }
})
