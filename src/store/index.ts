import { defineStore } from 'pinia'
import { memberActions } from './actions/member'
import { organisationActions } from './actions/organisation'
import { tokenActions } from './actions/token'
import type { RootStore } from './actions/types'
import { createCore } from './core'
import { followSelfStudyMajor } from './selfStudyMajor'

/**
 * What all pages share: the member, the organisation, the majors, the device. Mutations change
 * state and storage in one step. Actions talk to the services and call mutations.
 */
export const useRootStore = defineStore('root', () => {
  const store = (): RootStore => useRootStore()
  const core = createCore()
  followSelfStudyMajor(core.zkMajorData, store)
  return {
    ...core,
    ...tokenActions(store),
    ...memberActions(store),
    ...organisationActions(store),
  }
})

export type { RootStore }
