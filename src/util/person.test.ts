/*
 * Checks how pasted or typed names and identity numbers are cleaned, and whether a cleaned name is
 * long and plain enough to be whole.
 */
import { expect, test } from 'vitest'
import { idNumberText } from './idNumber'
import { isWholeName, nameText } from './personName'

// '𠮷' takes two code units, but the `u` flag makes the pattern count it as one character, so it
// falls short of the two that a name needs.
test.each([
  ['林小满 ', '林小满', true],
  ['张 三', '张三', true],
  ['𬱖䶮', '𬱖䶮', true],
  ['𠮷', '𠮷', false],
  ['阿依古丽·买买提', '阿依古丽·买买提', true],
  ['阿依古丽 • 买买提', '阿依古丽·买买提', true],
  ['阿依古丽．买买提', '阿依古丽·买买提', true],
  ['阿依古丽●买买提', '阿依古丽·买买提', true],
  ['\u202A林\u200B小满\uFEFF', '林小满', true],
  ['𠮷・买买提・艾力', '𠮷·买买提·艾力', true],
  [' John  F. Müller-O’Neill', 'John F. Müller-O’Neill', true],
  ['Ｌｉｎ　Ｍａｎ', 'Lin Man', true],
  ['林', '林', false],
  ['林小满!', '林小满!', false],
])('the name "%s" is written "%s", and may be whole: %s', (typed, name, isWhole) => {
  // The typed text is cleaned before it is judged, because `isWholeName` expects what `nameText`
  // returns.
  expect([nameText(typed), isWholeName(nameText(typed))]).toEqual([name, isWhole])
})

test.each([
  [' 430111 19960318 002x', '43011119960318002X'],
  ['\u202D430111199603180021\u202C', '430111199603180021'],
  ['４３０１１１１９９６０３１８００２ｘ', '43011119960318002X'],
])('the identity number "%s" is written %s', (typed, number) => {
  expect(idNumberText(typed)).toBe(number)
})
