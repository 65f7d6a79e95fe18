import { ref } from 'vue'
import { definePageModule } from '@/platform/pages'
import { chosenMajors } from './chosenMajors'
import { schoolMajors } from './schoolMajors'
import { selfStudyLists } from './selfStudyLists'
import { shownRegion } from './shownRegion'

export const vocational = 1
export const selfStudy = 2

export const majorsModule = definePageModule('majorsModule', (page) => {
  const shown = shownRegion()
  return {
    /** The open tab. */
    active: ref<typeof vocational | typeof selfStudy>(vocational),
    school: schoolMajors(),
    ...shown,
    ...chosenMajors(page, shown),
    ...selfStudyLists(shown),
  }
})
