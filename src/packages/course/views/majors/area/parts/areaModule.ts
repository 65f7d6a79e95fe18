import { computed, ref } from 'vue'
import { definePageModule } from '@/platform/pages'
import { currentProvince } from '@/domain/major/currentProvince'
import { selfStudyRegions } from '@/domain/major/selfStudyRegions'

/** The regions that offer self-study exams, and the one that the phone is in. */
export const areaModule = definePageModule('areaModule', () => {
  const province = ref('湖南')
  const place = ref<'locating' | 'found' | 'unknown'>('locating')
  const zkList = selfStudyRegions()

  return {
    place,
    zkList,
    /** If no region has that name, the value is null and the school has to go by the name. */
    area: computed(() => ({
      label: province.value,
      value: zkList.content.findLast(({ label }) => province.value.includes(label))?.value ?? null,
    })),

    async locate() {
      const found = await currentProvince()
      if (found) province.value = found
      place.value = found ? 'found' : 'unknown'
    },
  }
})
