import type { OpenPage } from '@/platform/pages'
import { useRootStore } from '@/store'

/** The shop's themes, with the names that they have in the style sheet. */
const themes: Record<string, { color: string; name: string }> = {
  theme1: { color: '#FF3A3A', name: 'red-pel' },
  theme2: { color: '#F96725', name: 'orange' },
  theme3: { color: '#21D398', name: 'green' },
  theme4: { color: '#0066FF', name: 'blue-ost' },
  theme5: { color: '#FE6F8F', name: 'pink' },
}

/**
 * The frame calls this before the page's own code is loaded, so that no bar changes its colour
 * later.
 */
export function wearShopTheme({ bar, definition: { shopTheme } }: OpenPage) {
  const theme = themes[useRootStore().theme]
  if (!shopTheme || !theme) return
  bar.theme = theme.name
  if (shopTheme === 'bar') Object.assign(bar, { color: theme.color, textStyle: 'white' })
}
