/*
 * Builds the replay page's state from the query and the player's events. The query decides which
 * tabs and windows exist and whose records show, while events feed the slide page, the network
 * hint and the records. Playing and pausing go through `catchPlay` and `onShow`, which both decide
 * by `playState` and share `staysPaused` to tell the learner's own pause from another one.
 */
import { ref, watch } from 'vue'
import { useNetworkHint } from '../classroom/useNetworkHint'
import { sdkOf, useReplayEvents, type LiveLogin, type SlidePage } from '@/platform/live/liveSdk'
import { definePageModule } from '@/platform/pages'
import { logger } from '@/util/logger'
import { parseRecord } from '@/util/parseRecord'
import { useProgress, type ReplayTime } from './useProgress'
import { useRecords } from './useRecords'
import { useWindows } from './useWindows'

const log = logger('packages/course/views/live/parts/replay/replayModule')

export const replayModule = definePageModule('replayModule', ({ query }) => {
  const replay = sdkOf('replay')
  const room: LiveLogin['room'] = parseRecord(query.room_info ?? '')
  const template = parseRecord(query.template_info ?? '')
  // '1' offers a view. '0', an empty text and a missing entry, which becomes NaN, do not.
  const offers = (view: string) => Boolean(Number(template?.[view]))

  const progress = useProgress()
  /** The learner has paused it, so it does not continue by itself. */
  let staysPaused = false
  const playState = ref<'play' | 'pause' | 'ended'>()
  // A drag starts it too.
  watch(playState, (state) => state === 'play' && (staysPaused = false))
  const playerUrl = ref<string>()
  const slidePage = ref<SlidePage>({})
  const { netConnectState, networkChange } = useNetworkHint()

  useReplayEvents({
    network_change: networkChange,
    pages_change_sync: (page) => (slidePage.value = page),
  })
  const records = useRecords({ id: query.viewerid ?? '', groupid: query.groupid ?? '' })
  // Without an address the page still opens; `playerUrl` just stays undefined.
  replay.getPlayerUrls({
    success: (address) => (playerUrl.value = address),
    fail: (why) => log.warn('The recording has no address', why),
  })

  return {
    title: room?.name ?? '',
    intro: room?.desc,
    tabs: [
      ...(offers('chatView') ? [{ name: 'chat', content: '聊天记录' }] : []),
      ...(offers('qaView') ? [{ name: 'qa', content: '问答记录' }] : []),
      { name: 'intro', content: '简介' },
    ],
    ...records,
    windows: useWindows(offers('pdfView')),
    progress,
    playState,
    playerUrl,
    slidePage,
    netConnectState,
    bindTimeupdate: (event: Event) =>
      progress.timeupdate((event as CustomEvent<ReplayTime>).detail),
    catchPlay() {
      // Set before the player is told, since only a tap during play counts as the learner's pause.
      // A tap in any other state clears it and plays.
      staysPaused = playState.value === 'play'
      if (staysPaused) replay.pause()
      else replay.play()
    },
    onShow() {
      // A finished recording would count as paused here, and start over on the next return.
      if (playState.value === 'ended') return
      // A recording that is not paused gets paused here, even before it has any state. A paused
      // one goes on, unless the learner paused it.
      if (playState.value !== 'pause') replay.pause()
      else if (!staysPaused) replay.play()
    },
  }
})
