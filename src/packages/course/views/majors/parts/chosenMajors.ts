import { computed, ref } from 'vue'
import { toast } from '@/platform/feedback'
import { closePage, getCurrentPages, isFirstPage, switchTab, type OpenPage } from '@/platform/pages'
import { quiet } from '@/request/school/calls'
import { saveFavorMajors } from '@/store/api/member'
import { useRootStore } from '@/store'
import { changeMemberMajor } from '@/domain/major/changeMemberMajor'
import {
  dropClosedFavourites,
  idsOf,
  ofRegion,
  regionOf,
  shownFavourites,
} from '@/store/favourites'
import { hasUnsentFavourites, sendFavourites } from '@/store/memberChoices'
import type { FavorMajor, Id } from '@/store/types'
import { holds, ledBy, toggled, without } from './pickRules'
import type { ShownRegion } from './shownRegion'

/**
 * The majors that the learner wants to study. Learners without any pick several and then start. For
 * all others, the major they tap becomes the current one at once.
 */
export function chosenMajors(page: OpenPage, { region }: ShownRegion) {
  const store = useRootStore()
  const picks = ref<FavorMajor[]>([])
  /** Favourites that are hidden already while the school still has to confirm their removal. */
  const leaving = ref<Id[]>([])
  const isEdit = ref(false)

  const isFirstChoice = computed(() => store.favorMajors.length === 0)
  const favorArr = computed(() => {
    const majors = isFirstChoice.value
      ? ofRegion(picks.value, region.value?.value)
      : shownFavourites(store, region.value)
    return majors.filter(({ value }) => !leaving.value.includes(value))
  })

  let isSending = false
  let lastRemoval = Promise.resolve()

  /** The region becomes the learner's own with a self-study major in it. */
  function begin(major: FavorMajor, chosen = [major]) {
    const shown = region.value
    if (shown && chosen.some((one) => one.specialtyId && regionOf(one) == shown.value))
      store.setAdress(shown)
    changeMemberMajor(major)
  }

  async function choose(major: FavorMajor) {
    isSending = true
    const before = store.favorMajors
    store.setFavorMajors(ledBy(before, major))
    if (!holds(before, major)) sendFavourites(store, before)
    begin(major)
    await closePage(page)
    isSending = false
  }

  async function remove(major: FavorMajor) {
    const { userId } = store.userInfo
    const known = idsOf(store.favorMajors)
    const majorIds = idsOf(without(store.favorMajors, major))
    if (!userId || (await saveFavorMajors({ userId, majorIds, known }, quiet))) {
      const before = store.favorMajors
      store.setFavorMajors(without(before, major))
      // An older list that is still pending would bring it back.
      if (await hasUnsentFavourites(userId)) sendFavourites(store, before)
    }
    leaving.value = leaving.value.filter((value) => value !== major.value)
  }

  return {
    isFirstChoice,
    favorArr,
    favorCount: computed(() => favorArr.value.length),
    isEdit,

    loadData: () => dropClosedFavourites(store),

    setEdit() {
      isEdit.value = !isEdit.value
    },

    async selectMajor(major: FavorMajor) {
      if (isSending) return
      if (isFirstChoice.value) picks.value = toggled(picks.value, major)
      else await choose(major)
    },

    /** Completes the first choice: the first pick becomes the current major. */
    async saveFavorMajors() {
      const majors = favorArr.value
      const [first] = majors
      if (!first) return toast('请选择意向考试')
      store.setFavorMajors(majors)
      sendFavourites(store, [])
      begin(first, majors)
      // A newcomer has not seen the page of the link yet that has opened the app.
      const [linked, next] = getCurrentPages()
      const coversLink = next === page && isFirstPage(linked!)
      await (coversLink ? closePage(page) : switchTab('/views/homes/home/home'))
    },

    removeMajor(major: FavorMajor) {
      leaving.value = [...leaving.value, major.value]
      if (favorArr.value.length <= 1) isEdit.value = false
      // One after the other, because each request sends the list without the majors removed before.
      lastRemoval = lastRemoval.then(() => remove(major))
      return lastRemoval
    },
  }
}
