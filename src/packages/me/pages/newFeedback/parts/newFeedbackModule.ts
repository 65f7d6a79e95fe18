/*
 * Collects feedback with pictures, also from a guest. A guest's form goes into the storage before
 * the sign-in, and the next setup of this module takes it up again. A member's form is checked,
 * sent and then emptied for another use.
 */
import { reactive } from 'vue'
import { feedback } from '@/domain/help/feedback'
import { guestDraft, signInFromHome } from '@/domain/session/signInFromHome'
import { waitsForUploads } from '@/domain/upload/useUploads'
import { toast } from '@/platform/feedback'
import { definePageModule } from '@/platform/pages'
import { getStorage, removeStorage, setStorage } from '@/platform/storage'
import { silent } from '@/request/school/calls'
import { useRootStore } from '@/store'
import { oneAtATime } from '@/util/oneAtATime'
import { phoneOrOther } from '@/util/phone'
import { emptyForm, mistakeIn, type FeedbackForm } from './feedbackForm'

export const newFeedbackModule = definePageModule('newFeedbackModule', () => {
  const store = useRootStore()
  const { isBusy, alone } = oneAtATime()
  const form = reactive(getStorage<FeedbackForm>(guestDraft) || emptyForm())
  // The draft is removed as soon as it is read, so it fills one form and does not come back later.
  removeStorage(guestDraft)

  async function send() {
    if (waitsForUploads()) return
    if (!store.isLogin) {
      // The sign-in closes this page, so store the form.
      setStorage(guestDraft, form)
      return signInFromHome()
    }
    // Must precede the check, which accepts a number by its length of 11: "138 0013 8000" has 13
    // characters with its blanks.
    form.contactInfo = phoneOrOther(form.contactInfo)
    const mistake = mistakeIn(form)
    if (mistake) return toast(mistake)

    const { imgList, ...fields } = form
    // The pictures travel as one text: ['a', 'b'] becomes "a,b", and no pictures give an empty
    // text.
    const sent = { memberId: store.uid, ...fields, fbPics: imgList.join() }
    const { code, msg } = await feedback(sent, silent)
    if (code !== 200) return toast(msg || '提交失败')
    toast('提交成功')
    // Refills the same reactive object, since the page holds a reference to it.
    Object.assign(form, emptyForm())
  }
  return { form, isBusy, send: alone(send) }
})
