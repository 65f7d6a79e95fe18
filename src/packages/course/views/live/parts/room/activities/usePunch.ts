/*
 * Asks the viewer to punch in and sends the answer to the room. A roll call is learned of from its
 * event, or by asking whenever the line returns or the page shows, and each way ends in `start`.
 * `running` holds the current one, by which a late failure is judged.
 */
import { answerInTime, sdkOf, useLiveEvents, type Scalar } from '@/platform/live/liveSdk'
import { onPageShow } from '@/platform/pages'
import { logger } from '@/util/logger'
import type { Tell } from '../useDialogs'

const log = logger('packages/course/views/live/parts/room/activities/usePunch')

/**
 * The roll call, including one that began before the viewer came in, during a call or without the
 * line.
 */
export function usePunch(tell: Tell) {
  const live = sdkOf('live')
  // Undefined between roll calls. It stays set after a successful punch-in, so that the viewer is
  // not asked again for the same one.
  let running: Scalar | undefined

  async function commit(punchId: Scalar) {
    try {
      await answerInTime((callbacks) => live.commitPunch({ punchId, ...callbacks }))
      log.info('Punched in')
    } catch (why) {
      log.warn('The punch-in failed', why)
      const title = '打卡失败'
      // The roll call has ended meanwhile, so a retry would be pointless.
      if (running === undefined) return tell('punch-in', { title, content: '本次打卡已结束' })
      // The next roll call is waiting for its answer, which another dialog would take away.
      if (punchId !== running) return
      const offer = { content: '打卡没有成功，请重试', confirmText: '重试', showCancel: true }
      tell('punch-in', { title, ...offer }, () => void commit(punchId))
    }
  }

  function start(punchId: Scalar) {
    // The event and the two ways of asking may all report the same roll call; only the first opens
    // the dialog.
    if (punchId == running) return
    running = punchId
    const dialog = { title: '开始打卡', content: '老师发起了打卡，点击确定完成打卡' }
    tell('punch-in', dialog, () => void commit(punchId))
  }

  const askForRunning = () =>
    live.viewerPunch({
      // Does nothing unless a roll call exists and comes with its data.
      success: ({ data }) => data?.isExists && data.punch && start(data.punch.id),
      fail: (why) => log.warn('A running punch-in could not be asked for', why),
    })

  useLiveEvents({
    network_change: ({ state }) => state && askForRunning(),
    start_punch: ({ punchId }) => punchId && start(punchId),
    stop_punch() {
      running = undefined
      tell('punch-in', { title: '结束打卡', content: '本次打卡已结束' })
    },
  })
  onPageShow(askForRunning)
}
