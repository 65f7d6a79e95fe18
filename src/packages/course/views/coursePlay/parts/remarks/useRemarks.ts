import { toast } from '@/platform/feedback'
import { usePageModule } from '@/platform/pages'
import { quiet } from '@/request/calls'
import { isGood } from '@/request/failure'
import { useRootStore } from '@/store'
import { addNote, addQuestion } from '../coursePlayApi'
import { coursePlayModule } from '../coursePlayModule'

/** Sends what the learner writes at the present second of the video. True when the school has it. */
export function useRemarks() {
  const store = useRootStore()
  const play = usePageModule(coursePlayModule)

  async function send(add: typeof addNote, remark: object) {
    const place = {
      courseId: play.course.content?.courseId,
      moduleId: play.playback.video?.chapter.chapterId,
    }
    // Once: a second try of one that had arrived would stand there twice.
    const answer = await add({ userId: store.uid, ...place, ...remark }, { ...quiet, once: true })
    if (isGood(answer)) void play.getCourseInfo()
    return isGood(answer)
  }

  return {
    async writeNotes(content: string, isHard: boolean) {
      const { video, playStartTime: notesTime } = play.playback
      if (video) return send(addNote, { content, notesTime, isHard: isHard ? '1' : '0' })
      toast('请选择观看课程')
      return false
    },
    sendQuestion: (content: string, imgList: string[]) =>
      send(addQuestion, {
        content,
        questionTime: play.playback.playStartTime,
        type: 1,
        img: imgList.join(),
      }),
  }
}
