/*
 * Turns the room's chat events into the list of messages that a viewer sees. Every handler goes
 * through the feed: single messages are appended, while history, moderation and removals rewrite
 * the whole list with feed.change. Messages for other groups are dropped first, except for the
 * silenced ones, which show to their writer. The viewer's own messages carry a type, which moves
 * the list to its end and protects them from being hidden.
 */
import { chatItem, isWithGroup, type Viewer } from '../../classroom/talk'
import { useChatFeed } from '../../classroom/useChatFeed'
import { useLiveEvents, type ChatRecord } from '@/platform/live/liveSdk'

export function useChat(viewer: Viewer) {
  const feed = useChatFeed(20)
  const newItem = (record: ChatRecord) => ({ ...chatItem(record, viewer), arrived: Date.now() })
  /** Whoever writes wants to see it, also if they have scrolled up. */
  const toEnd = () => (feed.follows.value = true)

  useLiveEvents({
    chat_log(records) {
      const history = records
        .toSorted((a, b) => Math.trunc(Number(a.time)) - Math.trunc(Number(b.time)))
        .filter((record) => isWithGroup(record, viewer))
        .map(({ userId: userid, userName: username, content: msg, ...rest }) =>
          chatItem({ userid, username, msg, ...rest }, viewer),
        )
      // After a lost line it comes again, and must not disturb what somebody reads.
      feed.change((list) => {
        // Keys are text, so that the id 7 matches '7'.
        const known = new Map(list.map((item) => [String(item.chatId), item]))
        // What a muted viewer writes shows to them alone, and is in no history.
        const own = new Set(history.flatMap(({ type, msg }) => (type ? [msg] : [])))
        const untold = list.filter(({ type, chatId, msg }) => type && !chatId && !own.has(msg))
        const told = history.map((item) => {
          const former = item.chatId && known.get(String(item.chatId))
          // Keeps the former object with its arrival time, and takes only the status from the
          // history.
          return former ? Object.assign(former, { status: item.status }) : item
        })
        return [...told, ...untold]
      })
    },
    chat_message(record) {
      if (!isWithGroup(record, viewer)) return
      const item = newItem(record)
      if (item.type) toEnd()
      feed.append([item])
    },
    silence_user_chat_message({ userid, username, msg }) {
      // Without a userId, ban_delete_chat cannot match it to a sender.
      const item = { ...newItem({ userid, username, msg }), userId: undefined }
      toEnd()
      feed.change((list) => [...list, item])
    },
    chat_log_manage({ chatIds, status }) {
      feed.change((list) => {
        for (const id of chatIds ?? []) {
          // Loose equality, as ids may be numbers or text.
          const item = list.find(({ chatId }) => chatId == id)
          if (item && !item.type) item.status = status
        }
        return list
      })
    },
    ban_delete_chat({ viewerId }) {
      if (viewerId != viewer.id)
        feed.change((list) => list.filter(({ userId }) => userId != viewerId))
    },
  })

  return { message: feed.shown, follows: feed.follows }
}
