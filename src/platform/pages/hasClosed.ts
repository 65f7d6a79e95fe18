import { hasInjectionContext, inject } from 'vue'
import { pageKey } from './hooks'
import { isOpen } from './stack'

/** Gives a way to ask later whether the page that is being set up was closed. Outside one, never. */
export function useHasClosed() {
  const page = hasInjectionContext() ? inject(pageKey, undefined) : undefined
  return () => page !== undefined && !isOpen(page)
}
