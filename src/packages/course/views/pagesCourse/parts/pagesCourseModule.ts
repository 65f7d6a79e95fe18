/*
 * Joins the shelves with the opened set, which gets the same `shelves` object so that claims and
 * payments reload the visible lists.
 */
import { ref } from 'vue'
import { definePageModule } from '@/platform/pages'
import { useOpenedSet } from './useOpenedSet'
import { useShelves } from './useShelves'

export const pagesCourseModule = definePageModule('pagesCourseModule', () => {
  const shelves = useShelves()
  return {
    active: ref<'offered' | 'mine'>('offered'),
    ...shelves,
    ...useOpenedSet(shelves),
  }
})
