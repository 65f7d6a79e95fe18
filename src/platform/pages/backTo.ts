import type { PagePath } from '@/pages'
import { navigateBack, redirectTo } from './navigate'
import { getCurrentPages } from './stack'

/**
 * Leaves a form for the page that shows its result: back when that page lies right below, so that
 * it is not open twice; else that page takes the form's place.
 */
export async function backTo(path: PagePath) {
  const below = getCurrentPages().at(-2)
  await (below?.definition.path === path ? navigateBack() : redirectTo(path))
}
