/*
 * Mounts the component with a stored answer of 3000 characters and checks that the textarea holds
 * all of it.
 */
import { createApp, h, nextTick } from 'vue'
import { expect, test, vi } from 'vitest'
import type { QuestionViewState } from '@/domain/answering/types'
import { usePage } from '@/platform/pages'
import { pageKey } from '@/platform/pages/hooks'
import { onOpenPage } from '@tests/unit/openPage'
import NoInputEmpty from './NoInputEmpty.vue'

test('A long essay from the web site is shown whole, and stays as it is', async () => {
  vi.stubGlobal('scrollTo', () => {})
  const essay = '文'.repeat(3000)
  const typing = vi.fn()
  const { made: page } = await onOpenPage(usePage)
  const place = document.createElement('div')
  // The page is provided by hand below, under `pageKey`, because the component is mounted here
  // without a surrounding page.
  const state = { userAnswer: essay, userScore: 0, isExam: true } as QuestionViewState
  createApp(() => h(NoInputEmpty, { state, onTyping: typing }))
    .provide(pageKey, page)
    .mount(place)
  await nextTick()
  expect(place.querySelector('textarea')!.value).toBe(essay)
  // Showing an answer must not count as typing.
  expect(typing).not.toHaveBeenCalled()
})
