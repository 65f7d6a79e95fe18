/*
 * Runs the grouping on ids 9, 7 and '9': number and text share one group, which comes before 7.
 */
import { expect, test } from 'vitest'
import { subjectGroups } from './subjectGroups'

test('Subjects stand as they first appear, not by their ids', () => {
  const members = [9, 7, '9'].map((subjectId, courseId) => ({
    courseId,
    courseName: '',
    subjectId,
  }))
  const groups = subjectGroups(members).map(({ courses }) => courses.map((one) => one.courseId))
  expect(groups).toEqual([[0, 2], [1]])
})
