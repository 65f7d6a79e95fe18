/*
 * Assembles the majors page from its parts. The favourites and the self-study lists receive the
 * same `shown` record, so a region chosen with `lookAt` changes both at once; separate records
 * would let them show different regions.
 */
import { ref } from 'vue'
import { definePageModule } from '@/platform/pages'
import { useRootStore } from '@/store'
import { schoolRecord } from '@/store/schoolRecord'
import { chosenMajors } from './chosenMajors'
import { selfStudyLists } from './selfStudyLists'
import { shownRegion } from './shownRegion'

export const vocational = 1
export const selfStudy = 2

export const majorsModule = definePageModule('majorsModule', (page) => {
  const store = useRootStore()
  const shown = shownRegion()
  return {
    /** The open tab. */
    active: ref<typeof vocational | typeof selfStudy>(vocational),
    school: schoolRecord(() => (store.majorDicts.length > 0 ? store.majorDicts : undefined)),
    ...shown,
    ...chosenMajors(page, shown),
    ...selfStudyLists(shown),
  }
})
