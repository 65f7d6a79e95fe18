/*
 * Checks how the exam guide recovers from failed requests and which region its dates open on.
 * `openGuide` sets the module up on a given tab, and each test answers just the requests it cares
 * about.
 */
import { effectScope, reactive } from 'vue'
import { expect, test } from 'vitest'
import { startPhone } from '@tests/unit/phone'
import { answerWith, type Call } from '@tests/unit/service'
import { examinationModule } from './examinationModule'

const types = '/api-pro/school/org/news/type/list'
const dates = '/api-pro/school/org/getTimeAxis'
const refusal = { code: 500, msg: '' }

async function openGuide(tab: string, answer: (call: Call) => unknown, stored = {}) {
  await startPhone({ orgDeptId: 697, curMajorId: 11, ...stored })
  // Requests that a test leaves unanswered get a good but empty answer, so they cannot cause a
  // failure of their own.
  const calls = answerWith((call) => answer(call) ?? { code: 200, data: [], rows: [] })
  const page = { query: { tab } } as never
  const guide = effectScope(true).run(() => reactive(examinationModule.setup(page)))!
  return { guide, calls }
}

test('News whose type failed to load arrive at the next try', async () => {
  let isUp = false
  const { guide, calls } = await openGuide('2', ({ path, query }) => {
    // Only the top level of types is refused. The request for the kinds within a type has another
    // `parentId` and gets the empty answer.
    if (path !== types || query.parentId !== '0') return
    return isUp ? { code: 200, data: [{ newsTypeId: 7 }, { newsTypeId: 8 }] } : refusal
  })
  await Promise.all([guide.loadData(), guide.list.start()])
  expect(guide.list.phase).toBe('failed')

  isUp = true
  // After the failure, `next` makes the module load the types again before it asks for news.
  await guide.list.next()
  expect(guide.list.phase).toBe('ended')
  // Tab 2 stands for the second type, hence id 8. The page number is still 1, because the failed
  // try must not use up a page.
  expect(calls.at(-1)!.query).toMatchObject({ typeId: '8', pageNum: '1' })
})

test('Dates stay if they cannot be reloaded, but not for another region', async () => {
  let isUp = true
  const { guide } = await openGuide('a', ({ path }) => {
    if (path === dates) return isUp ? { code: 200, data: [{ year: 2027 }] } : refusal
  })
  // With a region already set, `getTimeAxis` asks for the dates directly and does not wait for the
  // list of regions.
  guide.dictLabelId = '湖南'
  await guide.getTimeAxis()
  isUp = false
  await guide.getTimeAxis()
  expect([guide.timeAxis.state, guide.timeAxis.content?.year]).toEqual(['filled', 2027])
  // The dates held belong to the first region, so they must not stand in for this one when its
  // request fails.
  guide.dictLabelId = '广东'
  await guide.getTimeAxis()
  expect(guide.timeAxis.state).toBe('failed')
})

// 湖南省 is matched to the shorter name in the list. 西藏 is not in the list and a learner without an
// address has no region, so both get the last entry, 广东.
test.each([
  ['湖南省', '湖南'],
  ['西藏', '广东'],
  [undefined, '广东'],
])('The dates of a learner in %s open on %s', async (label, province) => {
  const data = ['北京', '湖南', '广东'].map((dictLabel) => ({ dictLabel }))
  const regions = ({ query }: Call) => (query.dictType ? { code: 200, data } : undefined)
  const { guide, calls } = await openGuide('a', regions, label && { adress: { label } })
  await guide.loadData()
  // The match also fixes the number of requests at one: as the regions arrive in time, none goes
  // out for all regions first.
  expect(calls.filter(({ path }) => path === dates)).toMatchObject([{ query: { province } }])
})
