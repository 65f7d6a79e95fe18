/*
 * Builds one reactive state and passes that same object to the watchers that store it, the getters
 * that derive from it and the mutations that change it. Their results are spread into one flat
 * object, so a name that occurs twice keeps only its last entry.
 */
import { reactive, toRefs, type UnwrapNestedRefs } from 'vue'
import { unusedInRootStore } from '@/unused/rootStore'
import { rootGetters } from './getters'
import { keepFields } from './kept'
import { deviceMutations } from './mutations/device'
import { fieldMutations } from './mutations/fields'
import { learningMutations } from './mutations/learning'
import { majorMutations } from './mutations/majors'
import { navigationMutations } from './mutations/navigation'
import { keepSharePath, organisationMutations } from './mutations/organisation'
import { sessionMutations } from './mutations/session'
import { createRootState } from './state'
import { keepTheme } from './theme'

/** State, getters and mutations: everything that works without a service. */
export function createCore() {
  const state = reactive(createRootState())
  // Restores the stored fields first, so that the steps below already find them in the state.
  keepFields(state)
  keepTheme(state)
  keepSharePath(state)
  return {
    ...toRefs(state),
    ...rootGetters(state),
    ...fieldMutations(state),
    ...deviceMutations(state),
    ...learningMutations(state),
    ...majorMutations(state),
    ...navigationMutations(state),
    ...organisationMutations(state),
    ...sessionMutations(state),
    ...unusedInRootStore(state),
  }
}

/**
 * The core as seen through the store, where refs are read without `.value`.
 */
export type StoreCore = UnwrapNestedRefs<ReturnType<typeof createCore>>
