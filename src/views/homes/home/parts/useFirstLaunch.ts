import { onScopeDispose, ref, watch } from 'vue'
import { getStorage, setStorage } from '@/platform/storage'
import { tabBar } from '@/platform/tabBar'
import { openPostponedSelection } from '@/store/majorSelection'

/** The guide shows until it has been seen to its end once, and takes the whole screen. */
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
