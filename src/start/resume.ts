import { watch } from 'vue'
import { openPath, topPage } from '@/platform/pages'
import type { ResumeRequest } from '@/platform/phonePlugins'
import { launchArguments } from '@/platform/runtime'
import { useRootStore } from '@/store'
import { logger } from '@/util/logger'
import { parseRecord } from '@/util/parseRecord'

const log = logger('start/resume')

/** Opens the page that another program asks for, at the position its video had reached. */
export function resume(request: ResumeRequest) {
  log.log('Asked to resume', request)
  if (!request.page) return
  const { setCurrentTvVolume } = useRootStore()
  setCurrentTvVolume(request.currentPosition ?? 0)
  // A position that this page has not used is not meant for the video of another.
  void openPath(request.page).then(() =>
    watch(topPage, () => setCurrentTvVolume(0), { once: true }),
  )
}

let lastArguments = ''

/** The same text is acted on once, however often the app returns with it. */
export function resumeFromArguments() {
  const text = launchArguments()
  if (!text || text === lastArguments) return
  lastArguments = text
  const request: ResumeRequest | undefined = parseRecord(text)
  if (request) resume(request)
}
