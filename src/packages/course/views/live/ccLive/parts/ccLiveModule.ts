/*
 * Sends one request without parameters and logs the answer if its code is 200; the caller gets no
 * data back.
 */
import { definePageModule } from '@/platform/pages'
import { memberCall } from '@/request/school/calls'
import { logger } from '@/util/logger'

const log = logger('packages/course/views/live/ccLive/parts/ccLiveModule')

const loadData = memberCall('/consume2/get')

export const ccLiveModule = definePageModule('ccLiveModule', () => ({
  async loadData() {
    const answer = await loadData({})
    if (answer.code == 200) log.log(answer)
  },
}))
