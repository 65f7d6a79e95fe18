/*
 * Sends a learner's feedback with a contact. Both texts must hold more than blanks, but they go
 * out as typed, without trimming. Code 200 closes the page; another code is reported and leaves
 * both texts in place.
 */
import { ref } from 'vue'
import { feedback } from '@/domain/help/feedback'
import { toast } from '@/platform/feedback'
import { closePage, definePageModule } from '@/platform/pages'
import { silent } from '@/request/school/calls'
import { tellFailure } from '@/request/outcome/tellFailure'
import { useRootStore } from '@/store'
import { oneAtATime } from '@/util/oneAtATime'

export const feedbackModule = definePageModule('feedbackModule', (page) => {
  const content = ref('')
  const contact = ref('')
  const { isBusy, alone } = oneAtATime()

  async function send() {
    // With both fields blank, the toast about the description is the one that shows.
    if (!content.value.trim()) return toast('请输入问题描述')
    if (!contact.value.trim()) return toast('请输入您的联系方式')
    const answer = await feedback(
      { memberId: useRootStore().uid, fbContent: content.value, contactInfo: contact.value },
      silent,
    )
    return answer.code === 200 ? closePage(page) : tellFailure(answer)
  }
  return { content, contact, isBusy, send: alone(send) }
})
