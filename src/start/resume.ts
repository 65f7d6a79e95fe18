import { watch } from 'vue'
import { openPath, topPage } from '@/platform/pages'
import type { ResumeRequest } from '@/platform/phonePlugins'
import { launchArguments } from '@/platform/runtime'
import { useRootStore } from '@/store'
import { logger } from '@/util/logger'
import { parseRecord } from '@/util/parseRecord'

const log = logger('start/resume')

/** Opens the page that another program asks for, where its video had stopped. */
export function resume(request: ResumeRequest) {
  log.log('Asked to resume', request)
  if (!request.page) return
  const { setCurrentTvVolume } = useRootStore()
  setCurrentTvVolume(request.currentPosition ?? 0)
  // If this page does not use the position, the video of another page must not use it either.
  void openPath(request.page).then(() =>
    watch(topPage, () => setCurrentTvVolume(0), { once: true }),
  )
}

let lastArguments = ''

/** Follows the same text only once, even if the app returns with it several times. */
export function resumeFromArguments() {
  const text = launchArguments()
  if (!text || text === lastArguments) return
  lastArguments = text
  const request: ResumeRequest | undefined = parseRecord(text)
  if (request) resume(request)
}
