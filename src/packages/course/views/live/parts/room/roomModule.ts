/*
 * Assembles the live room from its parts and returns their state to the page. The query gives the
 * viewer and the tabs on offer. `layout` and `stream` share one way to order the player, and the
 * lottery works on both, so they are created first. Roll call, quiz and kick-out all speak through
 * the same dialogs, while the room's remaining events update small values here or are just logged.
 */
import { ref } from 'vue'
import { useNetworkHint } from '../classroom/useNetworkHint'
import { answerOf, bindLivePlayer, sdkOf, useLiveEvents } from '@/platform/live/liveSdk'
import { closePage, definePageModule } from '@/platform/pages'
import { logger } from '@/util/logger'
import { useLiveLottery } from './activities/useLiveLottery'
import { usePractice } from './activities/usePractice'
import { usePrize } from './activities/usePrize'
import { usePunch } from './activities/usePunch'
import { useLayout } from './stage/useLayout'
import { useStream } from './stage/useStream'
import { useChat } from './talk/useChat'
import { useLiveQuestions } from './talk/useLiveQuestions'
import { useWriting } from './talk/useWriting'
import { useDialogs } from './useDialogs'

const log = logger('packages/course/views/live/parts/room/roomModule')

const noAnnouncement = '暂无'

export const roomModule = definePageModule('roomModule', (page) => {
  const { query } = page
  // Only a text that starts with a number other than 0 offers the view; a missing one gives NaN
  // and does not.
  const offers = (view: string) => Boolean(Number.parseInt(query[view] ?? ''))
  const viewer = { id: query.viewerId ?? '', groupid: query.groupid ?? '' }

  const orderPlayer = bindLivePlayer(page)
  // Only the outcome is logged here; the room is built without waiting for it.
  answerOf((callbacks) => sdkOf('live').getPlayerUrls(callbacks)).then(
    () => log.info('The stream has an address'),
    (why) => log.warn('The stream has no address', why),
  )

  const layout = useLayout(offers('pdfView'), orderPlayer)
  const stream = useStream(layout, orderPlayer, query)
  const { netConnectState, networkChange } = useNetworkHint()
  const { tell, takeAway } = useDialogs()
  const peoples = ref('0')
  // `||` rather than `??`, so that an empty announcement shows the fallback too.
  const announcement = ref(query.announcement || noAnnouncement)

  useLiveEvents({
    network_change: networkChange,
    kick_out() {
      takeAway()
      // The page closes from the dialog's callback, so the viewer can first read why.
      tell('kick-out', { title: '提示', content: '你被踢出了直播间' }, () => void closePage(page))
    },
    // Up to eight characters show in full. A longer count is cut to eight with a plus, so
    // 123456789 becomes '12345678+', and a missing one shows as 0.
    room_user_count: (count) => (peoples.value = String(count ?? 0).replace(/^(.{8}).+/, '$1+')),
    announcement: (told) => (announcement.value = told?.announcement || noAnnouncement),
    switch_source: () => log.info('switch_source'),
    custom_message: () => log.info('custom_message'),
    private_chat: () => log.info('private_chat'),
    private_chat_self: () => log.info('private_chat_self'),
  })
  // Returns nothing, as the roll call shows only in dialogs.
  usePunch(tell)

  return {
    tabContent: [
      ...(offers('chatView') ? [{ name: 'chat', content: '聊天' }] : []),
      ...(offers('qaView') ? [{ name: 'qa', content: '问答' }] : []),
      { name: 'intro', content: '简介' },
    ],
    peoples,
    announcement,
    toggleNotice: ref(false),
    netConnectState,
    layout,
    stream,
    chat: useChat(viewer),
    qa: useLiveQuestions(viewer),
    writing: useWriting(viewer, stream, netConnectState),
    practice: usePractice(tell),
    lottery: useLiveLottery(viewer, layout, stream),
    prizeDate: usePrize(viewer),
  }
})
