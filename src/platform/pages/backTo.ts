import type { PagePath } from '@/pages'
import { navigateBack, redirectTo } from './navigate'
import { getCurrentPages } from './stack'

/**
 * Leaves a form for the page that shows its result. If that page lies right below, go back to it,
 * so that it is not open twice; otherwise it replaces the form.
 */
export async function backTo(path: PagePath) {
  const below = getCurrentPages().at(-2)
  await (below?.definition.path === path ? navigateBack() : redirectTo(path))
}
