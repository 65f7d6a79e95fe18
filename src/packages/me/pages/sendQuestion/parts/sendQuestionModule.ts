/*
 * Sends a learner's question about the course whose id is in the page's query. Blank text is
 * refused before a request is made. Code 200 emits `updateInfo` and closes the page, while another
 * code is reported and keeps the text for a new try.
 */
import { ref } from 'vue'
import { emitAppEvent } from '@/platform/events'
import { toast } from '@/platform/feedback'
import { closePage, definePageModule } from '@/platform/pages'
import { memberDeed, silent } from '@/request/school/calls'
import { tellFailure } from '@/request/outcome/tellFailure'
import { useRootStore } from '@/store'
import { oneAtATime } from '@/util/oneAtATime'

const sendQuestion = memberDeed('/api-pro/school/member/courseQuestion/add', 'PUT')

export const sendQuestionModule = definePageModule('sendQuestionModule', (page) => {
  const content = ref('')
  const { isBusy, alone } = oneAtATime()

  async function send() {
    if (!content.value.trim()) return toast('请输入你的问题')
    const answer = await sendQuestion(
      { userId: useRootStore().uid, courseId: page.query.id, content: content.value, type: 1 },
      silent,
    )
    // Returns early, so that a failure neither emits the event nor closes the page.
    if (answer.code !== 200) return tellFailure(answer)
    emitAppEvent('updateInfo')
    await closePage(page)
  }
  return { content, isBusy, send: alone(send) }
})
