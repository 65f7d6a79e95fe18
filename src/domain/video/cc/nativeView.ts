import type { CCView } from '@/platform/vendors/ccView'
import { logger } from '@/util/logger'

const log = logger('domain/video/cc/nativeView')

/**
 * Calls the vendor's view, which may not exist yet or may fail. Returns false if it did not work.
 */
export function nativeView() {
  let view: CCView | undefined

  function call<Method extends keyof CCView>(method: Method, ...given: Parameters<CCView[Method]>) {
    try {
      if (view) Reflect.apply(view[method], view, given)
      return Boolean(view)
    } catch (error) {
      // The vendor's error may contain the arguments, and those may include the account's key.
      log.warn(method, 'failed', method === 'setVideoPlayInfo' ? '' : error)
      return false
    }
  }

  return { call, attach: (ready?: CCView) => void (view = ready) }
}

export type CallView = ReturnType<typeof nativeView>['call']
