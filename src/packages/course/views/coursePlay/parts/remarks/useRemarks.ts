/*
 * Sends notes and questions to the school together with the course and chapter that are current in
 * the play module. Both go through send, which reloads the course after a success.
 */
import { addNote, addQuestion, type NewRemark } from '@/domain/course/remarks/calls'
import { toast } from '@/platform/feedback'
import { usePageModule } from '@/platform/pages'
import { coursePlayModule } from '../coursePlayModule'

/**
 * Sends what the learner writes, with the current second of the video. Resolves with true once the
 * school has it.
 */
export function useRemarks() {
  const play = usePageModule(coursePlayModule)

  async function send(add: typeof addNote, remark: NewRemark) {
    const place = {
      courseId: play.course.content?.courseId,
      moduleId: play.playback.video?.chapter.chapterId,
    }
    const isSent = await add({ ...place, ...remark })
    // Not awaited, so the writer gets the result without waiting for the reload.
    if (isSent) void play.getCourseInfo()
    return isSent
  }

  return {
    async writeNotes(content: string, isHard: boolean) {
      const { video, playStartTime: notesTime } = play.playback
      if (video) return send(addNote, { content, notesTime, isHard: isHard ? '1' : '0' })
      toast('请选择观看课程')
      return false
    },
    // Unlike a note, a question can be sent without a video; its moduleId is then undefined.
    sendQuestion: (content: string, imgList: string[]) =>
      send(addQuestion, {
        content,
        questionTime: play.playback.playStartTime,
        type: 1,
        img: imgList.join(),
      }),
  }
}
