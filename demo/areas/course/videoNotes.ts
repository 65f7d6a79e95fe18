import { Hono } from 'hono'
import { forMember, rows } from '../../answers'
import { courseWithId } from '../../data/course/catalogue'
import { ownedBy } from '../../data/course/ownership'
import { notesOn } from '../../data/course/remarks'
import { notesOf } from '../../data/exam/notes'

export default new Hono().get(
  '/api-pro/school/course/video/notes',
  forMember((context, { userId, nickname }) => {
    const notes = [
      ...notesOf({ userId }).filter(({ isNew }) => isNew),
      ...ownedBy(userId).flatMap(({ courseId }) => notesOn(courseWithId(courseId)!, userId)),
    ]
    return rows(
      context,
      notes.map(({ content }) => ({ userName: nickname, content })),
    )
  }),
)
