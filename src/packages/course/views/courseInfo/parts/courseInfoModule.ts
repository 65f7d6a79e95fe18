/*
 * Wires the course page together: the entry read from the address feeds the course, the offer
 * builds on the course, and enrolling builds on both, so they have to be created in this order.
 */
import { isMadeFor } from '@/domain/course/isMadeFor'
import { definePageModule } from '@/platform/pages'
import { useRootStore } from '@/store'
import { useCourse } from './course/useCourse'
import { readEntry } from './entry'
import { useEnrolling } from './offer/useEnrolling'
import { useOffer } from './offer/useOffer'

export const courseInfoModule = definePageModule('courseInfoModuleApp', (page) => {
  const store = useRootStore()
  const entry = readEntry(page.query, isMadeFor(page, store.uid))
  const course = useCourse(page, entry)
  const offer = useOffer(course)
  const enrolling = useEnrolling(course, offer)
  let shownFor = store.uid

  function show() {
    const isOtherMember = shownFor != store.uid
    shownFor = store.uid
    const { content, isLoading } = course.shown.course
    // Without a record, this starts a load unless one is already running for the same member; a
    // different member always asks anew.
    if (!content) return void ((isLoading && !isOtherMember) || course.loadData())
    void course.refresh()
    if (isOtherMember) void course.lessons.loadLogs()
    void offer.refresh(isOtherMember)
  }

  return { ...course, entry, offer, enrolling, show }
})
