import { expect, test, vi } from 'vitest'
import { usePractice } from './usePractice'

const { sdk } = vi.hoisted(() => ({
  sdk: { getPracticeInformation: vi.fn(), submitPractice: vi.fn() },
}))
vi.mock('@/platform/live/liveSdk', async (original) => ({
  ...(await original()),
  sdkOf: () => sdk,
  useLiveEvents: () => {},
}))

test('The main button loads the options first, and submits an answer only once', async () => {
  const practice = { id: 'p1', type: 1, options: [{ id: 'o1', index: 'A' }] }
  sdk.getPracticeInformation.mockImplementation(({ success }) =>
    success({ data: { datas: { practice } } }),
  )
  const quiz = usePractice(() => {})
  await quiz.submit()
  expect(quiz.practice.value).toEqual(practice)
  expect(sdk.submitPractice).not.toHaveBeenCalled()

  quiz.chosen.value = ['o1']
  void quiz.submit()
  void quiz.submit()
  expect(sdk.submitPractice).toHaveBeenCalledOnce()
  expect(sdk.submitPractice.mock.lastCall![0]).toMatchObject({ practiceId: 'p1', options: 'o1' })
})
