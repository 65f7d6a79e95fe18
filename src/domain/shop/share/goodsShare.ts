import { onScopeDispose, reactive, ref, watch } from 'vue'
import { posterbackgd } from '@/domain/poster/pictures'
import { usePoster } from '@/domain/poster/usePoster'
import { membersOnly } from '@/domain/session/guard/membersOnly'
import { hideLoadingMask, showLoadingMask, toast } from '@/platform/feedback'
import { savesPictures } from '@/platform/files/media'
import { usePage } from '@/platform/pages'
import { passOn } from '@/platform/vendors/passOn'
import type { ShareScene } from '@/platform/vendors/share'
import { failureOf, refusal, type Failure } from '@/request/outcome/failure'
import { aMoment } from '@/request/road/patience'
import { useRootStore } from '@/store'
import { siteAddress } from '@/store/schoolSite'
import type { Id } from '@/store/types'
import { callShop } from '@/request/shop/callShop'
import { within } from '@/util/within'
import type { ProductInfo } from '../product/types'

/** What a page shares: a product, or an activity with its own id. */
type Shared = Pick<ProductInfo, 'id' | 'storeName' | 'storeInfo' | 'image' | 'price' | 'otPrice'>

/** For pages that share in a way of their own. */
interface Particulars {
  /** Further values for the link, besides the record and the sharer. */
  query?: () => Record<string, Id | undefined>
  title?: () => string
  /** A code without a sharer, in case the member's own code does not load. */
  spareCode?: () => string | undefined
  /** Draws a poster with a code of the link. The shop's own code names only the record and the sharer. */
  draw?: (link: string) => Promise<File>
}

const noPoster = '无法生成商品海报！'

/** Shares what a details page shows, as a link or as a poster. `GoodsShareSheet` shows it. */
export function useGoodsShare(goods: () => Shared, own: Particulars = {}) {
  const store = useRootStore()
  const { route } = usePage()
  const poster = usePoster()
  const isOpen = ref(false)
  let code: Promise<{ picture?: string; failure?: Failure }> | undefined

  /** The page's own address may name another sharer, or come from a scanned code. */
  const link = () =>
    siteAddress(`/${route}`, { id: goods().id, ...own.query?.(), spread: store.uid })

  /** Loads the member's own code. A guest has none. */
  function loadCode() {
    if (!store.isLogin) return
    code = callShop<{ code?: string } | null>('getQrcode', {
      appId: store.orgInfo.wx_routine_appid,
      routineCode: 'wx_routine',
      pid: store.uid,
      id: goods().id,
      path: route,
      orgDeptId: store.orgDeptId,
    }).then(
      ({ data }) => ({ picture: data?.code }),
      (cause) => ({ failure: failureOf(cause) }),
    )
  }

  async function drawPoster() {
    if (own.draw) return own.draw(link())
    const { storeName, image, price, otPrice } = goods()
    // Someone who has just signed in has none yet, and an answer may have been lost.
    if (!code || (await code).failure?.isUnheard) loadCode()
    const { picture: given, failure } = (await code) ?? {}
    const picture = given || own.spareCode?.()
    if (!picture || !image) throw failure ?? refusal(noPoster)
    const { PosterCanvas } = await import('@/domain/poster/PosterCanvas')
    return PosterCanvas([posterbackgd, image, picture], storeName, price, otPrice, link())
  }

  /** Ends with the poster, or once its failure has been told. */
  let drawing = Promise.resolve()

  /** Resolves with whether the sheet is still the same one. The learner may have opened a new one. */
  async function underPosterMask(wait: Promise<void>) {
    const before = drawing
    showLoadingMask('海报生成中')
    await wait
    const isSame = isOpen.value && drawing === before
    if (isSame) hideLoadingMask()
    return isSame
  }

  const start = membersOnly(async () => {
    isOpen.value = true
    drawing = poster.take(drawPoster()).catch((cause) => {
      if (isOpen.value) toast(failureOf(cause, noPoster).reason)
    })
    // On a bad line the poster takes long, but the link can be shared without it.
    await underPosterMask(within(aMoment, drawing).catch(() => {}))
  })

  /** The poster and its mask close with the sheet, and with the page. */
  function end() {
    isOpen.value = false
    poster.clear()
    hideLoadingMask()
  }
  watch(isOpen, (shows) => shows || end())
  onScopeDispose(() => isOpen.value && end())

  async function appShare(scene: ShareScene) {
    const { storeName, storeInfo: summary, image: imageUrl } = goods()
    const title = own.title?.() ?? storeName
    await passOn(scene, { href: link(), title, summary, imageUrl })
    isOpen.value = false
  }

  async function savePosterPath() {
    if (!poster.address && !(await underPosterMask(drawing))) return
    await poster.saveAndTell()
    // Otherwise, the learner saves it by a long press.
    if (savesPictures()) isOpen.value = false
  }

  return reactive({ isOpen, poster, loadCode, start, appShare, savePosterPath })
}
