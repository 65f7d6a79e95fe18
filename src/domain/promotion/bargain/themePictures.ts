import { callShop } from '@/request/shop/callShop'
import { loadable } from '@/request/load/loadable'
import { useRootStore } from '@/store'

/** Each of the shop's five themes has its own pictures. Any other theme uses those of the first. */
export const themeNumber = () => /^theme([1-5])$/.exec(useRootStore().theme)?.[1] ?? '1'

/** Returns the address of a theme's picture, once the shop has said where the pictures are. */
export function useThemePictures() {
  const imgHost = loadable(() => callShop<string | null>('getImageDomain'), { tells: false })
  void imgHost.load()

  return (name: 'bargain_header' | 'bargain_header_bg' | 'bargain_tip') => {
    const file = `${name}${themeNumber()}.${name === 'bargain_tip' ? 'png' : 'jpg'}`
    return (
      imgHost.content && `${imgHost.content.replace(/\/+$/, '')}/torvuimage/change/${name}/${file}`
    )
  }
}
