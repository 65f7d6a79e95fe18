/*
 * Loads a course or package and holds what its page shows. The first load fills info; choosing a
 * member course loads that one separately and puts it over info as the listed course, while info
 * itself stays unchanged. Chapters then open against the listed course.
 */
import { computed, ref, shallowRef } from 'vue'
import { loadData } from '@/domain/course/courseApi'
import { subjectGroups } from '@/domain/course/package/subjectGroups'
import type { Chapter } from '@/domain/course/chapter'
import type { CourseInfo, MemberCourse } from '@/domain/course/courseInfo'
import { isPackage } from '@/domain/course/courseRules'
import { definePageModule, navigateTo, pagePath } from '@/platform/pages'
import { silent } from '@/request/school/calls'
import { isGood } from '@/request/outcome/failure'
import { loadable } from '@/request/load/loadable'
import { useRootStore } from '@/store'

export const courseInfoModule = definePageModule('examCourseInfoModule', ({ query }) => {
  const store = useRootStore()
  const active = ref<'details' | 'catalogue' | 'teachers'>('details')
  const info = loadable(() => loadData({ courseId: query.id, userId: store.uid }, silent))
  const courses = computed(() =>
    subjectGroups(isPackage(info.content) ? info.content?.courses : []),
  )

  // Stays undefined until a switch succeeds, so until then the page falls back to info.
  const switchedTo = shallowRef<CourseInfo>()
  /**
   * The course whose chapters the catalogue lists. A package arrives with the chapters of its first
   * course.
   */
  const listed = computed(() => switchedTo.value ?? info.content)
  // Before any switch this is the first course of the first group, and undefined when the course
  // is not a package.
  const selectCourseId = computed(
    () => (switchedTo.value ?? courses.value[0]?.courses[0])?.courseId,
  )

  // Numbers the switches so that a slow answer cannot replace a newer one. If A and then B are
  // chosen, A's answer holds 1, finds 2 here and is dropped.
  let latestSwitch = 0
  async function changeCourse({ courseId }: MemberCourse) {
    const number = ++latestSwitch
    const answer = await loadData({ courseId })
    if (number === latestSwitch && isGood(answer) && answer.data) switchedTo.value = answer.data
  }

  function openChapter({ chapterId: moduleId }: Chapter) {
    // In a package this is the member course's id once one has been switched to.
    const id = listed.value?.courseId
    return navigateTo(pagePath('/packages/course/views/courseInfo/courseInfo', { id, moduleId }))
  }

  /** Does not send a guest to the login page again after they have come back from it. */
  function loadIfMissing() {
    const wantsSignIn = info.failure?.kind === 'signedOut' && !store.isLogin
    if (!info.content && !info.isLoading && !wantsSignIn) void info.load()
  }

  return { active, info, courses, listed, selectCourseId, changeCourse, openChapter, loadIfMissing }
})
