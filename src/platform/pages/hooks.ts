import { inject, onScopeDispose, type InjectionKey } from 'vue'
import type { OpenPage, PageEvents } from './openPage'

export const pageKey: InjectionKey<OpenPage> = Symbol('page')

/** The open page that a component belongs to, with its query and its title bar. */
export function usePage(): OpenPage {
  const page = inject(pageKey)
  if (!page) throw new Error('Only a component inside a page belongs to one')
  return page
}

const hook =
  <Name extends keyof PageEvents>(name: Name) =>
  (handler: PageEvents[Name]) => {
    const { handlers } = usePage()
    const listeners = (handlers[name] ??= new Set() as never) as Set<PageEvents[Name]>
    listeners.add(handler)
    onScopeDispose(() => listeners.delete(handler))
  }

/**
 * After the page is first drawn and at every return from another page, just before `onPageShow`. A
 * look at another app is no return, so it folds nothing and drops no choice.
 */
export const onPageArrive = hook('arrive')
/**
 * After the page is first drawn, at every return to it, and when the app comes to the foreground.
 */
export const onPageShow = hook('show')
/** When another page covers this one or the app goes to the background; not when it closes. */
export const onPageHide = hook('hide')
export const onPageReady = hook('ready')
export const onPageUnload = hook('unload')
export const onPageScroll = hook('scroll')
/** The button at the right of the title bar. The page has one while `bar.button` is a text. */
export const onBarButton = hook('barButton')
export const onBackPress = hook('backPress')
export const onShare = hook('share')
