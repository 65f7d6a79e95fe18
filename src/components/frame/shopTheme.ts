import type { OpenPage } from '@/platform/pages'
import { useRootStore } from '@/store'

/** The shop's themes, with the names that they have in the style sheet. */
const themes: Record<string, string> = {
  theme1: 'red-pel',
  theme2: 'orange',
  theme3: 'green',
  theme4: 'blue-ost',
  theme5: 'pink',
}

/**
 * The frame calls this before the page's own code is loaded, so that no bar changes its colour
 * later.
 */
export function wearShopTheme({ bar, definition: { shopTheme } }: OpenPage) {
  const theme = themes[useRootStore().theme]
  if (!shopTheme || !theme) return
  bar.theme = theme
  if (shopTheme === 'bar') Object.assign(bar, { color: 'var(--theme)', textStyle: 'white' })
}
