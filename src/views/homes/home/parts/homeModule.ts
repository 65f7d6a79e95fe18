import { computed, ref, watch } from 'vue'
import { getBannerList } from '@/domain/banner/banners'
import { practiceRecords } from '@/domain/exam/practiceRecords'
import { definePageModule, topPage } from '@/platform/pages'
import { silent } from '@/request/school/calls'
import { isAnswered, loadable, type Loadable } from '@/request/load/loadable'
import { tellFailure } from '@/request/outcome/tellFailure'
import { useRootStore } from '@/store'
import { changeMemberMajor } from '@/domain/major/changeMemberMajor'
import { openMajorSelection } from '@/store/majorSelection'
import { awaitsRecord } from '@/store/storedSignIn'
import { getSignContract } from './homeApi'
import { homeLists } from './homeLists'
import { homeTemplate } from './homeTemplate'
import type { MajorChip } from './homeTypes'
import { keepLastShown } from './lastShown'
import { loadInTurn } from './loadInTurn'
import { majorChips, mustChooseMajor } from './navMajors'

/** Everything that the home templates show. The home page reloads it whenever it appears. */
export const homeModule = definePageModule('homeModule', (page) => {
  const store = useRootStore()
  const { themePageId } = page.query
  const template = homeTemplate(themePageId)
  const bannerList = loadable(
    () => getBannerList({ userId: store.uid ?? '', dictCode: 1, clientType: '0' }, silent),
    { initial: [] },
  )
  // Start loading the largest picture of the first screen while that is still being drawn.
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
  // The courses of a self-study major depend on its region, which may load after the major.
  const major = () => `${store.curMajorId ?? ''} ${store.isZk ? store.zkMajorData.majorId : ''}`

  // Load the banners first, so that their picture loads while the template is drawn.
  const loadQuietly = loadInTurn([bannerList, template])
  /**
   * Says why older content still shows, unless the strip for a lost network does or the learner has
   * moved on.
   */
  async function load(wanted: Loadable<unknown>[]) {
    await loadQuietly(wanted)
    if (topPage() !== page) return
    const old = wanted.find((part) => part.failure && isAnswered(part))
    if (old && template.failure?.kind !== 'offline') tellFailure(old.failure)
  }

  /**
   * Clears outdated parts as soon as the source changes, whatever has changed it. The banners may
   * depend on any source, so they always reload.
   */
  function follow(source: () => string, ...stale: Loadable<unknown>[]) {
    watch(source, () => {
      for (const part of stale) part.clear()
      if (topPage() === page) void load([bannerList, ...stale])
    })
  }
  follow(school, ...Object.values(parts))
  follow(member, bannerList, ...Object.values(ofMajor))
  follow(major, ...Object.values(ofMajor))
  // Where the learner left the courses of one major says nothing about those of another.
  watch(major, () => topPage() !== page && page.scroller?.scrollTo(0, 0))

  if (!themePageId)
    keepLastShown(page, parts, bannerShape, () => [school(), member(), major()].join())

  const navMajors = computed(() => majorChips(store))

  return {
    ...parts,
    bannerShape,
    navMajors,
    mustChooseMajor: computed(
      () => !awaitsRecord(store) && mustChooseMajor(store, navMajors.value),
    ),

    loadData: () => load(Object.values(parts)),

    /** Retries after a failure. The request for the school's own data may have failed too. */
    async reload() {
      if (!store.orgInfo.orgDeptId) void store.getOrgInfo()
      const failed = Object.values(parts).filter((part) => part.state === 'failed')
      for (const part of failed) part.clear()
      await load(Object.values(parts))
    },

    /**
     * Makes the major of a tapped chip the current one. For a self-study major, opens the selection
     * page.
     */
    changeMemberMajor(chip: MajorChip) {
      if (chip.specialtyId) openMajorSelection(2)
      else changeMemberMajor(chip)
    },

    /** The contracts that the member still has to sign. */
    getSignContract: () => getSignContract({}, silent),
  }
})
