import { onScopeDispose, ref, watchEffect } from 'vue'
import { getStorage, setStorage } from '@/platform/storage'
import { tabBar } from '@/platform/tabBar'

/** The guide shows until it has been seen to its end once, and takes the whole screen. */
export function useFirstLaunch() {
  const isShowStartPage = ref(!getStorage('startFlag'))
  watchEffect(() => (tabBar.guideShows = isShowStartPage.value))
  onScopeDispose(() => (tabBar.guideShows = false))

  function launchOk() {
    isShowStartPage.value = false
    setStorage('startFlag', true)
  }
  return { isShowStartPage, launchOk }
}
