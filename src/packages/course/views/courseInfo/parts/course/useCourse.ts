import { reactive } from 'vue'
import { isVideo } from '@/domain/course/chapterTree'
import { selectCourseRelevance, type AskedCourse } from '@/domain/course/courseApi'
import type { Chapter } from '@/domain/course/chapter'
import type { CourseInfo, YearVersion } from '@/domain/course/courseInfo'
import { isPackage } from '@/domain/course/courseRules'
import type { Wish } from '@/domain/learning/start/chapterToStart'
import { topPage, type OpenPage } from '@/platform/pages'
import { silent } from '@/request/school/calls'
import { loadable, type Loadable } from '@/request/load/loadable'
import type { Region } from '@/store/types'
import type { Entry } from '../entry'
import { useLessons, type Selection } from './useLessons'
import { useShownCourse } from './useShownCourse'

export type Course = ReturnType<typeof useCourse>

/** Everything that makes the page show another course, or other chapters of it. */
export function useCourse(page: OpenPage, entry: Entry) {
  const shown = useShownCourse(entry)
  const lessons = useLessons(shown, entry, getChapters)
  const versions: Loadable<YearVersion[]> = loadable(
    () => selectCourseRelevance({ courseId: lessons.selected!.courseId }, silent),
    { initial: [], read: ({ rows }) => rows, tells: false },
  )
  /**
   * The course whose record brought the listed chapters. At first that may be a package, which
   * brings those of its first course.
   */
  let listedBy: AskedCourse['courseId']

  /** Shows the course that has just loaded. Resolves once its year versions have loaded too. */
  function begin(info: CourseInfo, wish?: Wish) {
    const firstMember = isPackage(info) ? (info.courses?.[0] ?? info.lives?.[0]) : undefined
    listedBy = info.courseId
    lessons.playback.clear()
    void lessons.select(firstMember ?? info, info, ({ type }) => type == 1, wish)
    return versions.load({ clear: true })
  }

  /**
   * If a new version has no chapters, switches to an older one, unless the learner has chosen
   * something else by then.
   */
  async function beginFilled(info: CourseInfo, wish?: Wish) {
    if (!(await begin(info, wish))) return
    const isEmpty = !lessons.outline.length && !lessons.live
    if (!isEmpty || versions.content.length < 2 || shown.isChanging) return
    const other = versions.content.find(({ courseId }) => courseId != lessons.selected?.courseId)
    if (other) await switchTo(other, isVideo)
  }

  async function loadData() {
    const info = await shown.loadFirst()
    if (info) await beginFilled(info, entry.wish)
  }

  /** Loads the course for another SKU or region. */
  async function loadData2(wanted: AskedCourse, region?: Region) {
    lessons.playback.forgetTap()
    void lessons.playback.addLearningRecord()
    const info = await shown.reload(wanted, region)
    if (info) void beginFilled(info)
  }

  const asShown = () => ({
    courseId: shown.course.content?.courseId,
    goodsId: lessons.selected?.goodsId,
  })

  async function switchTo(selection: Selection, opens: (chapter: Chapter) => boolean) {
    lessons.playback.forgetTap()
    const info = await shown.askForChange({ courseId: selection.courseId })
    if (!info) return false
    listedBy = selection.courseId
    void lessons.select(selection, info, opens)
    return true
  }

  /** Does not pull a learner who has left the page into a live room or an article. */
  const changeCourseYear = (selection: Selection) =>
    switchTo(selection, (chapter) => isVideo(chapter) || topPage() === page)

  /** Reloads the chapters: the school adds lessons and replays, and a class begins or ends. */
  async function getChapters() {
    const info = await shown.askAgain({ ...asShown(), courseId: listedBy })
    if (info) lessons.renew(info)
  }

  return reactive({
    shown,
    lessons,
    versions,
    loadData,
    loadData2,
    changeCourseYear,

    async changeCourse(member: Selection) {
      if (await changeCourseYear(member)) await versions.load()
    },

    changeArea: (region: Region) => loadData2(asShown(), region),

    /** Called when the learner has just claimed the course. */
    async own() {
      shown.markOwned()
      void lessons.playback.addLearningRecord()
      const info = await shown.reloadChapters(asShown())
      if (info) void beginFilled(info)
    },

    /** Runs on every return to the page. Loading everything again would restart the video. */
    async refresh() {
      const info = await shown.getCourseInfo(lessons.selected?.goodsId)
      const playing = lessons.playback.video?.chapter
      if (playing && !lessons.mayWatch(playing)) lessons.playback.clear()
      if (info && info.courseId == listedBy) lessons.renew(info)
      else if (info) await getChapters()
    },
  })
}
