import { reactive } from 'vue'
import { sdkOf, useLiveEvents, type OrderPlayer } from '@/platform/live/liveSdk'
import type { Query } from '@/platform/pages'
import { useTimer } from '@/util/useTimer'
import type { Layout } from './useLayout'

/** The player has lost the stream and stopped reconnecting. */
const streamLost = -2301

/** Classes that have ended. A learner who enters again only hears that nobody streams. */
const endedClasses = new Set<string | undefined>()

/** Whether the class is waiting, running, banned or over, and the controls on top of it. */
export function useStream(
  layout: Layout,
  orderPlayer: OrderPlayer,
  { chapterId, liveStatus }: Query,
) {
  // The class has not begun: what ended was a test, or an earlier class in the same room.
  if (liveStatus === '2') endedClasses.delete(chapterId)
  const goingLive = useTimer()
  const hidingControls = useTimer()
  const hasSlides = () => layout.model === 'documentModel'
  let isEntering = true

  const stream = reactive({
    isPublishing: false,
    isBan: false,
    hasEnded: endedClasses.has(chapterId),
    /** Why there is nothing to watch. Empty while the class is running. */
    hintLiveNotText: endedClasses.has(chapterId) ? '直播结束' : '直播未开始',
    /** Shows the controls; otherwise the live badge shows. */
    toggleControls: true,
    toggleSelectRoute: false,
    RouteOptionActive: 0,

    catchLiving({ detail }: Pick<MouseEvent, 'detail'>) {
      stream.toggleControls = true
      // Those who use no pointer may still be listening to the controls.
      if (detail > 0) hidingControls.start(5000, catchControls)
    },
    keepControls: hidingControls.cancel,
    catchControls,
    bindSelectRoute(line: number) {
      sdkOf('live').streamRoute(line)
      stream.toggleSelectRoute = false
      stream.RouteOptionActive = line
    },
    statechange(event: CustomEvent<{ code: number }>) {
      if (event.detail.code === streamLost) void orderPlayer('play')
      sdkOf('live').heartReport(event)
    },
  })

  function catchControls() {
    if (!stream.isPublishing || stream.isBan) return
    hidingControls.cancel()
    stream.toggleControls = stream.toggleSelectRoute = false
  }

  function onAir() {
    goingLive.cancel()
    endedClasses.delete(chapterId)
    Object.assign(stream, { isPublishing: true, hintLiveNotText: '', toggleControls: false })
    layout.dbView = layout.playerView = true
  }

  function resume() {
    onAir()
    if (!hasSlides()) void orderPlayer('play')
  }

  function offAir(hintLiveNotText: string) {
    goingLive.cancel()
    Object.assign(stream, { hintLiveNotText, toggleControls: true, toggleSelectRoute: false })
    if (hasSlides()) layout.documentMain(false)
    else layout.bindExitFullScreen()
  }

  function end() {
    endedClasses.add(chapterId)
    Object.assign(stream, { isPublishing: false, hasEnded: true })
    if (layout.fullDocument) layout.leaveFullScreen()
    offAir('直播结束')
  }

  function unban() {
    stream.isBan = false
    if (stream.isPublishing) resume()
  }

  function ban() {
    stream.isBan = true
    stream.isPublishing ||= goingLive.isRunning()
    offAir('直播已封禁，请联系管理员')
    if (!hasSlides()) void orderPlayer('stop')
  }

  useLiveEvents({
    // The room says these two at the entry, and again once a lost line is back.
    isPublishing_log(state) {
      const startsPlayer = !isEntering
      isEntering = false
      const isPublishing = Boolean(Number(state))
      if (isPublishing === stream.isPublishing) return
      if (stream.isBan) stream.isPublishing = isPublishing
      else if (!isPublishing) end()
      else if (startsPlayer) resume()
      else onAir()
    },
    isBan_log(state) {
      if (!Number(state)) return void (stream.isBan && unban())
      ban()
      if (hasSlides()) layout.dbView = false
    },
    publish_stream() {
      if (stream.isBan) return void (stream.isPublishing = true)
      if (!hasSlides()) return resume()
      layout.dbView = false
      goingLive.start(2000, onAir)
    },
    end_stream: end,
    ban_stream: ban,
    unban_stream: unban,
  })

  return stream
}

export type Stream = ReturnType<typeof useStream>
