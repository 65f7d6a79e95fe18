/*
 * Connects the list of poster backgrounds with the slide posters drawn from them. `load` drops the
 * old poster, fetches the list and draws the first slide; swiping calls `show` for the others.
 * Failures and the loading mask concern the whole app's screen, so they are shown only while this
 * page is on top.
 */
import { ref, watch } from 'vue'
import { spreadBanner } from '@/domain/promoter/calls'
import { onMemberShow } from '@/domain/session/guard/onMemberShow'
import { hideLoadingMask, showLoadingMask } from '@/platform/feedback'
import { definePageModule, onPageHide, onPageUnload, topPage } from '@/platform/pages'
import { loadable } from '@/request/load/loadable'
import { tellFailure } from '@/request/outcome/tellFailure'
import { useRootStore } from '@/store'
import { siteAddress } from '@/store/schoolSite'
import { oneAtATime } from '@/util/oneAtATime'
import { promoterPoster } from './promoterPoster'
import { useSlidePoster } from './useSlidePoster'

export const spreadCodeModule = definePageModule('spreadCodeModule', (page) => {
  const store = useRootStore()
  const spreadList = loadable(spreadBanner, { initial: [] })
  // The link and name are read from the store at each drawing, so a poster belongs to whoever is
  // signed in then. The slide must exist in the loaded list.
  const slides = useSlidePoster((slide) =>
    promoterPoster(
      spreadList.content[slide]!.pic,
      siteAddress('/pages/index/index', { spread: store.uid }),
      store.publicName,
    ),
  )
  const hasFailed = ref(false)

  async function show(slide: number) {
    hasFailed.value = false
    // The rejection ends here, so `load` can still report that the list has come even if its first
    // poster failed.
    await slides.show(slide).catch((cause) => {
      hasFailed.value = true
      if (topPage() === page) tellFailure(cause)
    })
  }

  async function load() {
    // Another member may have signed in since the poster was drawn.
    slides.forget()
    const hasCome = await spreadList.load()
    if (hasCome && spreadList.content.length) await show(0)
    return hasCome
  }
  onMemberShow(load, { once: true })

  // Drawing takes precedence over loading in the text. When neither runs, the value is `false` and
  // the mask is hidden.
  watch(
    () => (slides.isBusy ? '海报生成中' : spreadList.isLoading && '获取中'),
    (work) => topPage() === page && (work ? showLoadingMask(work) : hideLoadingMask()),
  )
  // Once the page is no longer on top, the watcher leaves the mask alone, so a mask still showing
  // has to be removed on the way out.
  onPageHide(hideLoadingMask)
  onPageUnload(hideLoadingMask)

  const save = oneAtATime().alone(slides.save)

  return { spreadList, slides, hasFailed, load, show, save }
})
