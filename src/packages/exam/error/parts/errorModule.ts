import { watch } from 'vue'
import { reloadOn } from '@/components/list/reloadOn'
import { errorBook } from '@/domain/bank/own/books'
import { useOwnQuestions } from '@/domain/bank/own/useOwnQuestions'
import { definePageModule } from '@/platform/pages'
import { memberCall, silent } from '@/request/school/calls'
import { loadable } from '@/request/load/loadable'

/** How many errors are still in the book, and how many have left it. */
const getErrorCount = memberCall<{ surplus?: number; vanish?: number }>(
  '/api-pro/exam/user/getErrorCount',
  'POST',
)

export const errorModule = definePageModule('errorModule', () => {
  const own = useOwnQuestions(errorBook)
  const count = loadable(() => getErrorCount(own.filters(), silent), {
    tells: false,
    about: () => Object.values(own.filters()),
  })

  watch(own.choice, () => count.load())
  reloadOn('practiceTaken', count.load)
  // The figures have no retry button of their own, so they reload with the questions below them.
  watch(
    () => own.list.phase === 'loading' || own.chaptersList.isLoading,
    (isAsking) => isAsking && count.state === 'failed' && count.load(),
  )

  return { own, count, reload: () => Promise.all([own.reload(), count.load()]) }
})
