/*
 * Joins a member's new exam notes with their notes on the courses they own, exam notes first. All
 * rows carry the member's own nickname.
 */
import { Hono } from 'hono'
import { forMember, rows } from '../../answers'
import { courseWithId, isOfMajor } from '../../data/course/catalogue'
import { ownedBy } from '../../data/course/ownership'
import { notesOn } from '../../data/course/remarks'
import { notesOf } from '../../data/exam/notes'

export default new Hono().get(
  '/api-pro/school/course/video/notes',
  forMember((context, { userId, nickname }) => {
    // The app sends an empty `specialtyId` before the real one.
    const major = context.req.queries('specialtyId')?.at(-1)
    // Every owned id must be in the catalogue, or the filter throws on reading `majorId`.
    const courses = ownedBy(userId)
      .map(({ courseId }) => courseWithId(courseId)!)
      .filter(({ majorId }) => isOfMajor(majorId, major))
    // The major narrows only the course notes; exam notes are included whatever major is asked
    // for.
    const notes = [
      ...notesOf({ userId }).filter(({ isNew }) => isNew),
      ...courses.flatMap((course) => notesOn(course, userId)),
    ]
    return rows(
      context,
      notes.map(({ content }) => ({ userName: nickname, content })),
    )
  }),
)
