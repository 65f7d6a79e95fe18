import { usePage } from '@/platform/pages'
import { setThemeColor } from '@/domain/session/shopUser'

/** Gives the page's title bar the colour of the shop. */
export function useShopBar() {
  const { bar } = usePage()
  bar.textStyle = 'white'
  bar.color = setThemeColor() ?? bar.color
}
