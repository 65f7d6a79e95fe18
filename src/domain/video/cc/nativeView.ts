import type { CCView } from '@/platform/vendors/ccView'
import { logger } from '@/util/logger'

const log = logger('domain/video/cc/nativeView')

/** Calls into the vendor's view, which may not be there yet, or fail. False when it did not work. */
export function nativeView() {
  let view: CCView | undefined

  function call<Method extends keyof CCView>(method: Method, ...given: Parameters<CCView[Method]>) {
    try {
      if (view) Reflect.apply(view[method], view, given)
      return Boolean(view)
    } catch (error) {
      // The vendor's message may repeat what it was given, and that may be the account's key.
      log.warn(method, 'failed', method === 'setVideoPlayInfo' ? '' : error)
      return false
    }
  }

  return { call, attach: (ready?: CCView) => void (view = ready) }
}

export type CallView = ReturnType<typeof nativeView>['call']
