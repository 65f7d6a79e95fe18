import { hasInjectionContext, inject } from 'vue'
import { pageKey } from './hooks'
import { isOpen } from './stack'

/**
 * Returns a function that tells later whether the current page was closed. Outside a page, it never
 * was.
 */
export function useHasClosed() {
  const page = hasInjectionContext() ? inject(pageKey, undefined) : undefined
  return () => page !== undefined && !isOpen(page)
}
