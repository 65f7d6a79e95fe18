/*
 * Answers which questions belong to a video chapter. The chapter leads to its course, and only the
 * chapters of a task course get the questions; others get an empty list.
 */
import { Hono } from 'hono'
import { ok, refuse } from '../../answers'
import { courseWithId, isOfKind } from '../../data/course/catalogue'
import { chapterWithId } from '../../data/course/chapters'
import { lessonQuestions } from '../../data/video/questions'

export default new Hono().get('/api-pro/school/course/videoQuestions', (context) => {
  const chapter = chapterWithId(context.req.query('chapterId'))
  if (!chapter) return refuse(context, 500, '章节不存在')
  // The course exists, because `chapterWithId` found the chapter through it. Chapter 1110311
  // belongs to course 11103, which ends in 103 and so is a task course.
  return ok(context, isOfKind(courseWithId(chapter.courseId)!, 'task') ? lessonQuestions : [])
})
