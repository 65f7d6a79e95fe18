import { expect, test, vi } from 'vitest'
import { zKGetMajorTree, zKGetZkSubject } from './api/selfStudy'
import { startPhone } from '@tests/unit/phone'
import { takeSelfStudyMajor } from './selfStudyMajor'

vi.mock('./api/selfStudy', { spy: true })

const regions = [
  { label: '湖南', value: 43 },
  { label: '四川', value: 45 },
]
const tree = [{ label: '', value: 0, children: regions }]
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

test('A self-study major has no other region than its own, whatever was chosen before', async () => {
  const store = await startPhone({ isZk: true, adress: { label: '广东', value: 44 } })
  const answers: ((code: number) => void)[] = []
  vi.mocked(zKGetZkSubject).mockResolvedValue({ code: 500 })
  vi.mocked(zKGetMajorTree).mockImplementation(
    () => new Promise((resolve) => answers.push((code) => resolve({ code, data: tree }))),
  )
  const taken = [43, 45].map((adress) =>
    takeSelfStudyMajor(store, { ...specialty(adress), adress }),
  )
  expect(store.adress).toBe('')
  for (const answer of answers) answer(200)
  await Promise.all(taken)
  expect(store.adress).toEqual({ label: '四川', value: 45 })
})
