import { computed, nextTick, ref, watch } from 'vue'
import { practiceRecords } from '@/domain/exam/practiceRecords'
import { definePageModule, navigateTo, topPage } from '@/platform/pages'
import { waitForRelease } from '@/request/authWait'
import { silent } from '@/request/calls'
import { loadable, type Loadable } from '@/request/loadable'
import { useRootStore } from '@/store'
import { changeMemberMajor } from '@/domain/major/changeMemberMajor'
import { offeredFavourites } from '@/store/favourites'
import { getBannerList, getSignContract } from './homeApi'
import { homeLists } from './homeLists'
import { homeTemplate } from './homeTemplate'
import type { MajorChip } from './homeTypes'
import { keepLastShown } from './lastShown'
import { lacksMajor, majorChips, type MajorChoice } from './navMajors'

/** Everything that the home templates draw. The home page loads it anew at every show. */
export const homeModule = definePageModule('homeModule', (page) => {
  const store = useRootStore()
  const { themePageId } = page.query
  const template = homeTemplate(themePageId)
  const bannerList = loadable(
    () => getBannerList({ userId: store.uid ?? '', dictCode: 1, clientType: '0' }, silent),
    { initial: [] },
  )
  const bannerShape = ref(0)
  const ofMajor = { ...homeLists(), ...practiceRecords() }
  const parts = { template, bannerList, ...ofMajor }

  const school = () => String(store.orgDeptId)
  const member = () => String(store.uid ?? '')
  // What the courses of a self-study major go by may arrive after the major itself.
  const major = () => `${store.curMajorId ?? ''} ${store.isZk ? store.zkMajorData.majorId : ''}`

  const due = new Set<Loadable<unknown>>()
  /** What is being settled may bring another major: each part is asked for once, after that. */
  async function load(wanted: Loadable<unknown>[]) {
    for (const part of wanted) due.add(part)
    await waitForRelease()
    await nextTick()
    const loads = [...due].map((part) => part.load())
    due.clear()
    await Promise.all(loads)
  }

  /** Whoever changes it, what was shown for the old one goes at once. */
  function follow(source: () => string, ...stale: Loadable<unknown>[]) {
    watch(source, () => {
      for (const part of stale) part.clear()
      if (topPage() === page) void load(stale)
    })
  }
  follow(school, ...Object.values(parts))
  follow(member, bannerList, ...Object.values(ofMajor))
  follow(major, ...Object.values(ofMajor))

  if (!themePageId) keepLastShown(parts, bannerShape, () => [school(), member(), major()].join())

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
    lacksMajor: computed(() => lacksMajor(choice.value, navMajors.value)),

    loadData: () => load(Object.values(parts)),

    /** After a failure. The school's own answer may have been lost as well. */
    async reload() {
      if (!store.orgInfo.orgDeptId) void store.getOrgInfo()
      const failed = Object.values(parts).filter((part) => part.state === 'failed')
      for (const part of failed) part.clear()
      await load(Object.values(parts))
    },

    /** Makes the major of a tapped chip the current one. Self-study majors are chosen elsewhere. */
    async changeMemberMajor(chip: MajorChip) {
      if (chip.specialtyId) await navigateTo('/packages/course/views/majors/newMajors?active=2')
      else await changeMemberMajor(chip)
    },

    /** Contracts that wait for the member's signature. */
    getSignContract: () => getSignContract({}, silent),
  }
})
