import { effectScope, reactive, type UnwrapNestedRefs } from 'vue'
import type { OpenPage } from './openPage'
import { usePage } from './hooks'

/** State and actions of one page, written as a function like a component's setup. */
interface PageModule<State extends object> {
  readonly name: string
  readonly setup: (page: OpenPage) => State
}

export const definePageModule = <State extends object>(
  name: string,
  setup: PageModule<State>['setup'],
): PageModule<State> => ({ name, setup })

/**
 * Gives the open page its own instance, which lasts as long as the page. Call it in the page's
 * setup.
 */
export function registerModuleCustom<State extends object>(
  module: PageModule<State>,
): UnwrapNestedRefs<State> {
  const page = usePage()
  const scope = effectScope(true)
  const state = scope.run(() => reactive(module.setup(page)))!
  page.modules.set(module.name, { state, scope })
  return state
}

/** The instance of the page that the component belongs to. */
export function usePageModule<State extends object>(
  module: PageModule<State>,
): UnwrapNestedRefs<State> {
  const added = usePage().modules.get(module.name)
  if (!added) throw new Error(`${module.name} was not registered by its page`)
  return added.state as UnwrapNestedRefs<State>
}
