import { computed } from 'vue'
import { definePageModule, navigateTo } from '@/platform/pages'
import { useRootStore } from '@/store'
import { changeMemberMajor } from '@/domain/major/changeMemberMajor'
import { offeredFavourites } from '@/store/favourites'
import { getSignContract } from './homeApi'
import { homeLists } from './homeLists'
import { homeTemplate } from './homeTemplate'
import type { MajorChip } from './homeTypes'
import { lacksMajor, majorChips, type MajorChoice } from './navMajors'
import { practiceRecords } from './practiceRecords'

/** Everything that the home templates draw. The home page loads it anew at every show. */
export const homeModule = definePageModule('homeModule', () => {
  const store = useRootStore()
  const template = homeTemplate()
  const lists = homeLists()
  const practice = practiceRecords()

  const choice = computed<MajorChoice>(() => ({
    majorDicts: store.majorDicts,
    favorMajors: store.favorMajors,
    curMajorId: store.curMajorId,
    isZk: store.isZk,
    isHasZk: store.isHasZk,
    zkMajorData: store.zkMajorData,
    majorObject: store.userInfo.majorObject,
    adress: store.adress,
  }))
  const navMajors = computed(() => majorChips(choice.value))

  function loadOfMajor() {
    for (const type of [undefined, 1, 5] as const) void lists.getCourses(type)
    void lists.selectLatelyLivelist()
    void lists.getHotNews()
    void lists.getTopTeacher()
    void lists.getFacesaleList()
    void lists.getTimeAxis()
    void practice.knowledgeRecord()
    void practice.getEveryDayData()
  }

  return {
    ...template,
    ...lists,
    ...practice,
    majorDicts: computed(() => store.majorDicts),
    navMajors,
    /** Favourites without those that the school has given up. */
    offeredFavourites: computed(() => offeredFavourites(choice.value)),
    lacksMajor: computed(() => lacksMajor(choice.value, navMajors.value)),

    async loadData() {
      void template.getHomeTemplate()
      await lists.getBannerList()
      loadOfMajor()
    },

    /** Makes the major of a tapped chip the current one. Self-study majors are chosen elsewhere. */
    async changeMemberMajor(chip: MajorChip) {
      if (chip.specialtyId) {
        await navigateTo('/packages/course/views/majors/newMajors?active=2')
        return
      }
      await changeMemberMajor(chip)
      loadOfMajor()
    },

    /** Contracts that wait for the member's signature. */
    getSignContract: () => getSignContract({}),
  }
})
