import { answerOf, sdkOf, useLiveEvents, type Scalar } from '@/platform/live/liveSdk'
import { logger } from '@/util/logger'
import type { Tell } from '../useDialogs'

const log = logger('packages/course/views/live/punch')

/** The roll call: also one that began before the viewer came in. */
export function usePunch(tell: Tell) {
  const live = sdkOf('live')

  const commit = (punchId: Scalar) =>
    answerOf((callbacks) => live.commitPunch({ punchId, ...callbacks })).then(
      () => log.info('Punched in'),
      (why) => log.warn('The punch-in failed', why),
    )
  const start = (punchId: Scalar, told: unknown) =>
    tell('开始打卡', JSON.stringify(told), () => void commit(punchId))

  useLiveEvents({
    start_punch: ({ punchId }, raw) => punchId && start(punchId, raw),
    stop_punch: (told) => tell('结束打卡', String(told)),
  })
  live.viewerPunch({
    success: (answer) => answer.data.isExists && start(answer.data.punch!.id, answer),
    fail: (why) => log.warn('A running punch-in could not be asked for', why),
  })
}
