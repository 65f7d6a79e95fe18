/*
 * Lets the learner pick chapters of one course for download, singly or all together. Each
 * successful choice fills the queue first, then followQueue adds the course to the downloads and
 * opens the queue page. Refusals end with a message and change nothing.
 */
import { chapterRows, hasVideo } from '@/domain/course/chapterTree'
import type { Chapter } from '@/domain/course/chapter'
import { chosenCourse, putCourseInDownloads } from '@/domain/download/courses'
import { queuePage } from '@/domain/download/offlinePages'
import { downloadVideo, downloadVideoArr } from '@/domain/download/queue'
import { isSaved } from '@/domain/download/savedVideos'
import { toast } from '@/platform/feedback'
import { definePageModule, navigateTo } from '@/platform/pages'

export const downloadCourseModule = definePageModule('downloadCourseModule', ({ query }) => {
  const { courseId = '', selectCourseId = '' } = query
  const courseInfo =
    courseId && selectCourseId ? chosenCourse({ courseId, selectCourseId }) : undefined
  const chapters = courseInfo?.chapters ?? []

  // The ids from the query come last, so they replace a courseId that the chapter carries itself.
  const itemOf = (chapter: Chapter) => ({ ...chapter, courseId, selectCourseId })
  const checkData = () => navigateTo(queuePage)

  function followQueue() {
    putCourseInDownloads(courseInfo!)
    void checkData()
  }

  function downloadChapter(chapter: Chapter) {
    if (!hasVideo(chapter)) return toast('该章节没有视频')
    if (isSaved(chapter) || isSaved({ ccVideoId: chapter.ccVideoId })) return toast('您已下载')
    downloadVideo(itemOf(chapter))
    followQueue()
  }

  function selectAll() {
    const videos = chapterRows(chapters).filter(hasVideo)
    // Has to come before the next check, since every is true for an empty list and would report
    // that all is downloaded.
    if (videos.length === 0) return toast('该课程没有视频')
    if (videos.every(isSaved)) return toast('您已全部下载')
    downloadVideoArr(videos.map(itemOf))
    followQueue()
  }

  // Filters the top level only, and only for the list; selectAll still works on all chapters.
  const listed = chapters.filter(({ liveStatus }) => liveStatus != 2)
  return { courseInfo, listed, downloadChapter, selectAll, checkData }
})
