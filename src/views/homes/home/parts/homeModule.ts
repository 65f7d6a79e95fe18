import { computed, ref, watch } from 'vue'
import { getBannerList } from '@/domain/banner/banners'
import { practiceRecords } from '@/domain/exam/practiceRecords'
import { definePageModule, topPage } from '@/platform/pages'
import { silent } from '@/request/school/calls'
import { loadable, type Loadable } from '@/request/load/loadable'
import { useRootStore } from '@/store'
import { changeMemberMajor } from '@/domain/major/changeMemberMajor'
import { offeredFavourites } from '@/store/favourites'
import { openMajorSelection } from '@/store/majorSelection'
import { getSignContract } from './homeApi'
import { homeLists } from './homeLists'
import { homeTemplate } from './homeTemplate'
import type { MajorChip } from './homeTypes'
import { keepLastShown } from './lastShown'
import { loadInTurn } from './loadInTurn'
import { majorChips, mustChooseMajor, type MajorChoice } from './navMajors'

/** Everything that the home templates draw. The home page loads it anew at every show. */
export const homeModule = definePageModule('homeModule', (page) => {
  const store = useRootStore()
  const { themePageId } = page.query
  const template = homeTemplate(themePageId)
  const bannerList = loadable(
    () => getBannerList({ userId: store.uid ?? '', dictCode: 1, clientType: '0' }, silent),
    { initial: [] },
  )
  // The largest picture of the first screen is fetched while that is still being drawn.
  watch(
    () => bannerList.content[0]?.blannerUrl,
    (address) => address && (new Image().src = address),
    { flush: 'sync' },
  )
  const bannerShape = ref(0)
  const ofMajor = { ...homeLists(), ...practiceRecords() }
  const parts = { template, bannerList, ...ofMajor }

  const school = () => String(store.orgDeptId)
  const member = () => String(store.uid ?? '')
  // What the courses of a self-study major go by may arrive after the major itself.
  const major = () => `${store.curMajorId ?? ''} ${store.isZk ? store.zkMajorData.majorId : ''}`

  // The banners first: their picture is then on its way while the template is drawn.
  const load = loadInTurn([bannerList, template])

  /** Whoever changes it, what is stale goes at once. Banners may go by anything. */
  function follow(source: () => string, ...stale: Loadable<unknown>[]) {
    watch(source, () => {
      for (const part of stale) part.clear()
      if (topPage() === page) void load([bannerList, ...stale])
    })
  }
  follow(school, ...Object.values(parts))
  follow(member, bannerList, ...Object.values(ofMajor))
  follow(major, ...Object.values(ofMajor))

  if (!themePageId)
    keepLastShown(page, parts, bannerShape, () => [school(), member(), major()].join())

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

  return {
    ...parts,
    bannerShape,
    navMajors,
    /** Favourites without those that the school has given up. */
    offeredFavourites: computed(() => offeredFavourites(choice.value)),
    mustChooseMajor: computed(() => mustChooseMajor(choice.value, navMajors.value)),

    loadData: () => load(Object.values(parts)),

    /** After a failure. The school's own answer may have been lost as well. */
    async reload() {
      if (!store.orgInfo.orgDeptId) void store.getOrgInfo()
      const failed = Object.values(parts).filter((part) => part.state === 'failed')
      for (const part of failed) part.clear()
      await load(Object.values(parts))
    },

    /** Makes the major of a tapped chip the current one. Self-study majors are chosen elsewhere. */
    changeMemberMajor(chip: MajorChip) {
      if (chip.specialtyId) openMajorSelection(2)
      else changeMemberMajor(chip)
    },

    /** Contracts that wait for the member's signature. */
    getSignContract: () => getSignContract({}, silent),
  }
})
