/*
 * Keeps the theme of the present school in the state, the tab bar and the storage. A change of
 * school sets the theme name, which in turn colours the tab bar.
 */
import { watch } from 'vue'
import { getStorage, setStorage } from '@/platform/storage'
import { colourTabBar } from '@/platform/tabBar'
import type { RootState } from './state'
import { themeColors } from './themeColors'
import type { Id } from './types'

const key = 'schoolTheme'
const defaultTheme = 'blue'

/** Only the home tab receives a school's theme. Every other page starts with the stored one. */
export function keepTheme(state: RootState) {
  watch(
    () => String(state.orgDeptId),
    (school) => {
      const kept = getStorage<{ orgDeptId: Id; themeName: string } | null>(key)
      state.themeName = kept && kept.orgDeptId == school ? kept.themeName : defaultTheme
    },
    { immediate: true, flush: 'sync' },
  )
  watch(
    () => state.themeName,
    (themeName, before) => {
      colourTabBar(themeName, themeColors[themeName])
      // On the immediate first run `before` is undefined, so a theme that was just read is not
      // stored again.
      if (before) setStorage(key, { orgDeptId: state.orgDeptId, themeName })
    },
    { immediate: true, flush: 'sync' },
  )
}
