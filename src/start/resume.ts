import { openPath } from '@/platform/pages'
import { launchArguments } from '@/platform/runtime'
import type { ResumeRequest } from '@/platform/plugins'
import { useRootStore } from '@/store'

/** Opens the page that another program asks for, at the position its video had reached. */
export function resume(request: ResumeRequest) {
  console.log('恢复播放', request)
  if (!request.page) return
  void openPath(request.page)
  useRootStore().setCurrentTvVolume(request.currentPosition ?? 0)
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

/** A JSON record, or nothing for any other text. */
export function parseRecord(text: string): Record<string, unknown> | undefined {
  try {
    const value: unknown = JSON.parse(text)
    return typeof value === 'object' && value !== null && !Array.isArray(value)
      ? (value as Record<string, unknown>)
      : undefined
  } catch {
    return undefined
  }
}
