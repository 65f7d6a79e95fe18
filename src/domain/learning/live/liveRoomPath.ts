/*
 * Chooses one of three pages for a live chapter and builds its path. A provider other than 3 gets
 * a web page, without any login. Otherwise the login comes first, to the live room or to a
 * recording, because the path carries what the login answers.
 */
import { config } from '@/config'
import type { Chapter } from '@/domain/course/chapter'
import { loginLive, loginReplay } from '@/platform/live/liveSdk'
import { pagePath } from '@/platform/pages'
import { useRootStore } from '@/store'
import { isOnAir } from './liveClass'

/**
 * Logs in to the room of a live chapter, or to its first replay, and returns the path of the page
 * that shows it.
 */
export async function liveRoomPath(chapter: Chapter) {
  const { serviceProvider, isLeader, liveNo, records } = chapter
  if (serviceProvider != 3) return pagePath('/packages/course/views/live/web/h5', { vid: liveNo })

  const { ccPlay, publicName } = useRootStore()
  // Only 0, as a number or as text, selects `ccOrgAppId`. A chapter without `isLeader` falls to
  // the other account.
  const userId = String(isLeader) === '0' ? ccPlay.ccOrgAppId : ccPlay.ccLeaderAppId
  const room = { userId, roomId: String(liveNo), groupid: '' }
  const password = config.liveViewerPassword
  // A class that was interrupted has a recording of its first part while it continues.
  const replay = isOnAir(chapter) ? undefined : records?.[0]
  // This also takes a class that is not on air and has no recording, such as one that has not
  // begun.
  if (!replay) return livePath(chapter, { ...room, userName: publicName, password })
  const recordId = String(replay.id)
  return replayPath({
    ...room,
    recordId,
    viewername: publicName,
    viewertoken: password,
    playerid: 'player',
  })
}

async function livePath(
  { chapterId, liveStatus }: Chapter,
  ticket: Parameters<typeof loginLive>[0],
) {
  // A failed login rejects through `liveRoomPath`, so the caller gets no path.
  const { room, template, viewer } = await loginLive(ticket)
  return pagePath('/packages/course/views/live/player', {
    chapterId,
    liveStatus,
    roomTitle: room?.name ?? '',
    desc: room?.desc ?? '',
    announcement: room?.announcement ?? '',
    pdfView: template?.pdfView ?? 0,
    chatView: template?.chatView ?? 0,
    qaView: template?.qaView ?? 0,
    viewerName: viewer?.name ?? '',
    groupid: viewer?.groupid ?? '',
    threePartScreenMode: template?.threePartScreenMode ?? '',
    viewerId: viewer?.id ?? '',
  })
}

/**
 * Hands over the room and the template whole, as JSON, where the live page gets single fields.
 */
async function replayPath(ticket: Parameters<typeof loginReplay>[0]) {
  const { room, template, viewer } = await loginReplay(ticket)
  return pagePath('/packages/course/views/live/replay', {
    room_info: JSON.stringify(room ?? {}),
    template_info: JSON.stringify(template ?? {}),
    groupid: viewer?.groupid ?? '',
    viewerid: viewer?.id ?? '',
  })
}
