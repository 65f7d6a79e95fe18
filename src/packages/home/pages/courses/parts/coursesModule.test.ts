/*
 * Checks which tab the course catalogue opens on when some course types are empty or refused, and
 * that a late answer cannot move the tab afterwards. `openCatalogue` plays the school's service
 * and sets the module up without a page component.
 */
import { effectScope, reactive } from 'vue'
import { expect, test } from 'vitest'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { coursesModule } from './coursesModule'

type Courses = Record<string, string[] | Promise<string[]>>

/** Opens the catalogue of a school with such courses. It refuses any type that is missing here. */
async function openCatalogue(courses: Courses, query = {}) {
  await startPhone({ orgDeptId: 697, curMajorId: 11 })
  const calls = answerWith(async ({ query: { courseType } }) => {
    const rows = (await courses[courseType!])?.map((courseId) => ({ courseId }))
    return rows ? { code: 200, rows } : { code: 500, msg: '' }
  })
  const page = { query } as never
  // The setup runs in a detached scope because there is no component to own its effects.
  // `reactive` unwraps the refs, so the tests read `catalogue.type` without `.value`.
  const catalogue = effectScope(true).run(() => reactive(coursesModule.setup(page)))!
  return { catalogue, calls }
}

// Each row gives the courses by type, the query, the tab expected and its first course, if there
// is one. In the last row type 5 is refused rather than empty, so the catalogue stays there and
// does not go on to type 1.
test.each([
  ['packages', { 5: ['a'], 1: ['b'], 2: [] }, {}, 5, 'a'],
  ['the first courses there are', { 5: [], 1: [], 2: ['c'] }, {}, 2, 'c'],
  ['packages, if there are no other courses', { 5: ['a'], 1: [], 2: [] }, { type: '1' }, 5, 'a'],
  ['live classes for who has asked for them', { 5: ['a'], 1: ['b'], 2: [] }, { type: '2' }, 2],
  ['where it was told to, if there are none at all', { 5: [], 1: [], 2: [] }, { type: '1' }, 1],
  ['packages that the school refuses', { 1: ['b'] }, {}, 5],
])('The catalogue opens at %s', async (_name, courses, query, type, first?: string) => {
  const { catalogue } = await openCatalogue(courses, query)
  await catalogue.list.start()
  expect([catalogue.type, catalogue.list.rows[0]?.courseId]).toEqual([type, first])
})

test('What the page was still looking for does not move the tab of another subject', async () => {
  let answer = (_courses: string[]) => {}
  const courses: Courses = { 5: [], 1: new Promise((resolve) => (answer = resolve)) }
  const { catalogue, calls } = await openCatalogue(courses)
  const looking = catalogue.list.start()
  // The second call is the one for type 1, whose answer hangs. From here on the first load is
  // stuck in its search for a tab with courses.
  await expect.poll(() => calls.length).toBe(2)
  // Packages now exist, as they might for another subject, and the restart finds them at once.
  courses[5] = ['a']
  await catalogue.list.restart({ clear: true })
  // The old search gets its courses only now. Without the comparison of `call` with `latest` in
  // the module, it would switch the tab to 1.
  answer(['b'])
  await looking
  expect([catalogue.type, catalogue.list.rows[0]?.courseId]).toEqual([5, 'a'])
})
