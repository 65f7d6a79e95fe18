import { isLive } from '@/domain/course/chapterTree'
import type { Chapter } from '@/domain/course/chapter'
import { whyNotAdmitted } from '@/domain/live/admission'
import { toast } from '@/platform/feedback'
import { navigateTo, pagePath, topPage } from '@/platform/pages'
import { liveRoomPath } from '../live/liveRoomPath'

/**
 * Opens the page of a chapter without a video: a live room, a replay or an article. Logging in to a
 * room takes a while, and `isWanted` then tells whether the learner still wants it.
 */
export async function openChapterPage(chapter: Chapter, isWanted: () => boolean = () => true) {
  if (isLive(chapter)) return enterRoom(chapter, isWanted)
  if (chapter.type != 4) return toast('该章节没有上传内容')
  const modelId = chapter.chapterId
  await navigateTo(pagePath('/packages/home/pages/newsDetail/newsDetail', { modelId }))
}

async function enterRoom(chapter: Chapter, isWanted: () => boolean) {
  // In its empty room, the vendor would say that the class has not begun.
  if (chapter.serviceProvider == 3 && chapter.liveStatus == 3 && !chapter.records?.length)
    return toast('直播已结束，暂无回放')
  const page = topPage()
  const path = await liveRoomPath(chapter).catch(() => undefined)
  if (page !== topPage() || !isWanted()) return
  return path ? navigateTo(path) : toast(whyNotAdmitted())
}
