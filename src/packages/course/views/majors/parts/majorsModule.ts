import { ref } from 'vue'
import { definePageModule } from '@/platform/pages'
import { chosenMajors } from './chosenMajors'
import { schoolMajors } from './schoolMajors'
import { selfStudyLists } from './selfStudyLists'

export const vocational = 1
export const selfStudy = 2

export const majorsModule = definePageModule('majorsModule', (page) => ({
  /** The open tab. */
  active: ref<typeof vocational | typeof selfStudy>(vocational),
  school: schoolMajors(),
  ...chosenMajors(page),
  ...selfStudyLists(),
}))
