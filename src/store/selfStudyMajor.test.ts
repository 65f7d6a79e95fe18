import { expect, test, vi } from 'vitest'
import { zKGetZkSubject } from './api/selfStudy'
import { startPhone } from '@tests/unit/phone'
import { takeSelfStudyMajor } from './selfStudyMajor'

vi.mock('./api/selfStudy', { spy: true })

const specialty = (majorId: number) => ({ majorId, majorName: `专业${majorId}`, specialtyId: 7 })

test('A self-study major has its name at once and only subjects of its own', async () => {
  const store = await startPhone({ isZk: true })
  let answerFirst = (_answer: { code: number; data: never[] }) => {}
  vi.mocked(zKGetZkSubject)
    .mockReturnValueOnce(new Promise((resolve) => (answerFirst = resolve)))
    .mockResolvedValueOnce({ code: 200, data: [{ subjectId: 5, subjectName: '英语' }] })

  const first = takeSelfStudyMajor(store, specialty(1))
  expect(store.curMajor).toMatchObject({ label: '专业1', children: [] })
  await takeSelfStudyMajor(store, specialty(2))
  answerFirst({ code: 200, data: [] })
  await first
  expect(store.curMajor).toMatchObject({ value: 2, children: [{ value: 5, label: '英语' }] })

  vi.mocked(zKGetZkSubject).mockResolvedValueOnce({ code: 500 })
  await takeSelfStudyMajor(store, specialty(2))
  expect(store.curMajor.children).toHaveLength(1)
})
