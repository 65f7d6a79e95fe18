import { usePage } from '@/platform/pages'
import { useRootStore } from '@/store'

/** The shop's themes, with the name that each has in the style sheet. */
const themes: Record<string, { color: string; name: string }> = {
  theme1: { color: '#FF3A3A', name: 'red-pel' },
  theme2: { color: '#F96725', name: 'orange' },
  theme3: { color: '#21D398', name: 'green' },
  theme4: { color: '#0066FF', name: 'blue-ost' },
  theme5: { color: '#FE6F8F', name: 'pink' },
}

const shopTheme = () => themes[useRootStore().theme]

/** Colour of the shop's own theme, which its pages give their title bar. */
const setThemeColor = () => shopTheme()?.color

/** Dresses the page and its popups in the shop's theme, whatever the school's is. */
export function useShopTheme() {
  usePage().bar.theme = shopTheme()?.name
}

/** The same, with the title bar in the shop's colour. */
export function useShopBar() {
  useShopTheme()
  const { bar } = usePage()
  const color = setThemeColor()
  if (color) Object.assign(bar, { color, textStyle: 'white' })
}
