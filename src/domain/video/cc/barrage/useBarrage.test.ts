/*
 * Checks that an accepted comment clears the text field only while the field still holds that
 * comment.
 */
import { expect, test } from 'vitest'
import { useBarrage } from './useBarrage'

test('A comment that is accepted late does not change the half-written next one', () => {
  const barrage = useBarrage(
    () => true,
    () => 5,
  )
  barrage.barrageText = ' 听懂了 '
  barrage.send()
  barrage.barrageText = '老师，'
  barrage.events.sendBarrageSuccess()
  // Second 5 becomes 5000, as `pt` counts milliseconds.
  expect(barrage.flying).toMatchObject([{ content: '听懂了', pt: 5000 }])
  expect(barrage.barrageText).toBe('老师，')

  barrage.send()
  barrage.events.sendBarrageSuccess()
  expect(barrage.barrageText).toBe('')
})
