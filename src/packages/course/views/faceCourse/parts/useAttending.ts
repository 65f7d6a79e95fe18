import { computed, reactive, ref } from 'vue'
import type { CourseInfo } from '@/domain/course/courseInfo'
import { toast } from '@/platform/feedback'
import { onPageShow } from '@/platform/pages'
import { useHasClosed } from '@/platform/pages/hasClosed'
import { memberDeed, silent } from '@/request/school/calls'
import { doubtAbout } from '@/request/outcome/doubt'
import { goodAnswer } from '@/request/outcome/failure'
import type { SchoolAnswer } from '@/request/school/types'
import { useDeed } from '@/request/outcome/useDeed'
import { isCutOff } from '@/request/road/cutOff'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import { oneAtATime } from '@/util/oneAtATime'
import type { Step } from './lectureState'

const signIn = memberDeed('/api-pro/school/member/lecture/signIn', 'PUT')

/**
 * Signs the member in to a lecture and out of it, then calls `reload` to update the page's record.
 */
export function useAttending(
  courseId: Id | undefined,
  askCourse: () => Promise<SchoolAnswer<CourseInfo>>,
  reload: () => Promise<unknown>,
) {
  const store = useRootStore()
  const hasClosed = useHasClosed()
  const sending = oneAtATime()
  /** Keep the button busy until the record shows a step that was not taken here. */
  const renewing = oneAtATime()
  const renew = renewing.alone(reload)
  const taken = ref<Step | 0>(0)

  function succeed(step: Step) {
    taken.value = step
    toast(step === 1 ? '签到成功' : '签退成功')
    void reload()
  }

  const deed = useDeed(doubtAbout<Step>(`attendance/${courseId}`), {
    async ask(step) {
      const { data } = await goodAnswer(askCourse())
      return Number(data?.courseFacesale?.signinType) >= step && step
    },
    learnt: (step, isOwn) => (step ? succeed(step) : isOwn && toast('操作未成功，请重试')),
    ended: renew,
  })
  onPageShow(deed.findOut)

  const attend = sending.alone(async (type: Step) => {
    const call = () => goodAnswer(signIn({ userId: store.uid, courseId, type }, silent))
    const isDone = await deed.send(type, call)
    if (hasClosed()) return
    if (isDone) succeed(type)
    // Another device may have taken this step already: the record shows the next one.
    else if (!deed.isUnsure && !(await isCutOff())) await renew()
  })

  const isBusy = computed(() => sending.isBusy.value || renewing.isBusy.value)
  return reactive({ deed, isBusy, taken, attend })
}
