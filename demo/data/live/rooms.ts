import { courseWithId, numberOf } from '../course/catalogue'
import { chapterWithId } from '../course/chapters'

export interface DemoRoom {
  name: string
  desc: string
  announcement: string
  pdfView: number
  chatView: number
  qaView: number
  /** The viewer's group. */
  groupid: string
  isPublishing: number
  isBan: number
  /** Set if the chat was muted before the viewer came: 1 for this viewer, 2 for the whole class. */
  chatBan?: string
  /** The length of its recording. */
  seconds: number
}

/** The room of a live chapter. Video Q&A and every second course have no slides. */
export function roomOf(liveNo: string): DemoRoom | undefined {
  const chapter = chapterWithId(liveNo)
  if (chapter?.type != 3) return
  const course = courseWithId(chapter.courseId)!
  const hasSlides = numberOf(course) % 2 === 1 && !chapter.chapterName.includes('视频')
  return {
    name: chapter.chapterName,
    desc: `<p>主讲：周敏老师</p><p>本讲围绕《${course.subjectName || course.majorName}》的高频考点，先理清概念，再用近三年真题演示解题步骤，最后留出时间集中答疑。</p><p>请提前准备好讲义和错题本。</p>`,
    announcement: '课中有随堂练习，讲义已放到课程资料',
    pdfView: Number(hasSlides),
    chatView: 1,
    qaView: 1,
    groupid: 'A',
    isPublishing: Number(chapter.liveStatus == 1),
    isBan: 0,
    seconds: Number(chapter.dateLength),
  }
}
