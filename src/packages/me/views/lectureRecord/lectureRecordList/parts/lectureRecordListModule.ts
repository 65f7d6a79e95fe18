/*
 * Shows a course's chapters together with how far the learner has watched each one. Records and
 * chapters load separately and are matched by chapter ID when progress is asked for or a chapter
 * is opened. The records go first, but they may be late or fail without holding back the chapters.
 */
import { onScopeDispose } from 'vue'
import { loadData } from '@/domain/course/courseApi'
import type { Chapter } from '@/domain/course/chapter'
import type { CourseInfo } from '@/domain/course/courseInfo'
import type { VideoLog } from '@/domain/learning/records/videoLog'
import { getVideoLogs } from '@/domain/learning/records/getVideoLogs'
import { logOf } from '@/domain/learning/records/progress'
import { resumePath } from '@/domain/study/resumePath'
import { definePageModule, navigateTo } from '@/platform/pages'
import { silent } from '@/request/school/calls'
import { loadable } from '@/request/load/loadable'
import { useRootStore } from '@/store'
import { debounce } from '@/util/debounce'
import { within } from '@/util/within'

/** How long to wait for the play page's last record when the learner comes back. */
const lastRecordTime = 200
/** How long the chapters wait for the records at most, in milliseconds. */
const patience = 1000

export const lectureRecordListModule = definePageModule('lectureRecordListModule', (page) => {
  const store = useRootStore()
  const { courseId = 0, mealId } = page.query

  async function getstudyData() {
    const data = await getVideoLogs(courseId)

    // Wraps the records like an answer from the service. A missing result is rejected, so it
    // counts as a failed load and not as an empty list.
    return data ? { code: 200, data } : Promise.reject()
  }
  const studyList = loadable<VideoLog[]>(getstudyData, { initial: [] })
  const course = loadable<CourseInfo>(() => loadData({ userId: store.uid, courseId }, silent), {
    isEmpty: (info) => !info?.chapters?.length,
  })

  async function load() {
    // The catch swallows both a failure and the end of the wait; the chapters then show without
    // progress.
    await within(patience, studyList.load()).catch(() => {})
    await course.load()
  }
  const loadSoon = debounce(load, lastRecordTime)
  // Stops a waiting load from starting after the page is gone.
  onScopeDispose(loadSoon.cancel)

  return {
    studyList,
    course,
    load,
    loadSoon,
    progressOf: ({ chapterId }: Chapter) => logOf(studyList.content, chapterId)?.playProcess,
    toDetails({ chapterId: moduleId }: Chapter) {
      const log = logOf(studyList.content, moduleId)
      // A record is used only if it has progress; without any, or with 0, the path gets just the
      // IDs. These come after the spread, so they override the record's own.
      return navigateTo(
        resumePath({ ...(log?.playProcess ? log : {}), courseId, moduleId, mealId }),
      )
    },
  }
})
