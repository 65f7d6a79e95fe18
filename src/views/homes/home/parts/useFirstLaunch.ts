import { onScopeDispose, ref, watch } from 'vue'
import { getStorage, setStorage } from '@/platform/storage'
import { tabBar } from '@/platform/tabBar'
import { openPostponedSelection } from '@/store/majorSelection'

/** Shows the guide on the whole screen until the learner has finished it once. */
export function useFirstLaunch() {
  const isShowStartPage = ref(!getStorage('startFlag'))
  const follow = (shows: boolean) => {
    tabBar.guideShows = shows
    if (!shows) openPostponedSelection()
  }
  watch(isShowStartPage, follow, { immediate: true })
  onScopeDispose(() => (tabBar.guideShows = false))

  function launchOk() {
    setStorage('startFlag', true)
    isShowStartPage.value = false
  }
  return { isShowStartPage, launchOk }
}
