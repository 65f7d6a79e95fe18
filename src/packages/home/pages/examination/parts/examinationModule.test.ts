import { effectScope, reactive } from 'vue'
import { expect, test } from 'vitest'
import { startPhone } from '@tests/unit/phone'
import { answerWith, type Call } from '@tests/unit/service'
import { examinationModule } from './examinationModule'

const types = '/api-pro/school/org/news/type/list'
const dates = '/api-pro/school/org/getTimeAxis'
const refusal = { code: 500, msg: '' }

async function openGuide(tab: string, answer: (call: Call) => unknown) {
  await startPhone({ orgDeptId: 697, curMajorId: 11 })
  const calls = answerWith((call) => answer(call) ?? { code: 200, data: [], rows: [] })
  const page = { query: { tab } } as never
  const guide = effectScope(true).run(() => reactive(examinationModule.setup(page)))!
  return { guide, calls }
}

test('News that could not be asked for without their type come on the next try', async () => {
  let isUp = false
  const { guide, calls } = await openGuide('2', ({ path, query }) => {
    if (path !== types || query.parentId !== '0') return
    return isUp ? { code: 200, data: [{ newsTypeId: 7 }, { newsTypeId: 8 }] } : refusal
  })
  await Promise.all([guide.loadData(), guide.list.start()])
  expect(guide.list.phase).toBe('failed')

  isUp = true
  await guide.list.next()
  expect(guide.list.phase).toBe('ended')
  expect(calls.at(-1)!.query).toMatchObject({ typeId: '8', pageNum: '1' })
})

test('Dates stay when they cannot be renewed, but not for another region', async () => {
  let isUp = true
  const { guide } = await openGuide('a', ({ path }) => {
    if (path === dates) return isUp ? { code: 200, data: [{ year: 2027 }] } : refusal
  })
  guide.dictLabelId = '湖南'
  await guide.getTimeAxis()
  isUp = false
  await guide.getTimeAxis()
  expect([guide.progress, guide.timeAxis?.year]).toEqual(['filled', 2027])
  guide.dictLabelId = '广东'
  await guide.getTimeAxis()
  expect(guide.progress).toBe('refused')
})
