import { ref } from 'vue'
import { usePagedList } from '@/components/list/usePagedList'
import { toast } from '@/platform/feedback'
import { definePageModule } from '@/platform/pages'
import { memberCall, quiet, silent } from '@/request/calls'
import { isGood } from '@/request/failure'
import { rowsOf } from '@/request/rowsOf'
import { useRootStore } from '@/store'
import { oneAtATime } from '@/util/oneAtATime'

interface VideoNote {
  userName?: string | null
  content: string
}

const getNotes = memberCall<never, VideoNote>('/api-pro/school/course/video/notes?specialtyId')
const addComment = memberCall('/consume2/exam/addComment', 'POST')

const shortest = 5

export const videoNoteModule = definePageModule('videoNoteModule', ({ query }) => {
  const store = useRootStore()
  const questionId = query.questionId === 'undefined' ? undefined : query.questionId
  const setOpen = ref(false)
  const remark = ref('')
  const { isBusy, alone } = oneAtATime()

  const list = usePagedList(({ num, size }) =>
    store.isLogin
      ? rowsOf(getNotes({ pageNum: num, pageSize: size }, silent))
      : Promise.reject('请先登录'),
  )

  const commitComment = alone(async () => {
    const content = remark.value
    if (!content) return toast('请输入解析内容')
    if (content.length < shortest) return toast('解析内容必须大于5个字')
    const explanation = { content, questionId, memberId: store.uid }
    if (!isGood(await addComment(explanation, { ...quiet, once: true }))) return
    setOpen.value = false
    void list.restart()
  })

  return {
    questionId,
    grade: Number(query.grade) || 0,
    list,
    setOpen,
    remark,
    isBusy,
    commitComment,
  }
})
