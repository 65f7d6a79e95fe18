/*
 * Checks the entry rules on small hand-made objects: where the restudy button leads, when an entry
 * counts as studied again, and which labelled lines it shows. Lines are looked up by their Chinese
 * label, so a changed label breaks these tests too.
 */
import { expect, test } from 'vitest'
import { factsOf, isStudiedAgain, offersRestudy, pathToRestudy } from './entryRules'

test.each([
  [1, null, 'resign'],
  [1, 3, 'resignDetails'],
  [0, 1, 'resignDetails'],
  [0, 2, 'resignDetails'],
  [0, 3, false],
  [0, 0, false],
])('with isReSign %s and status %s the button leads to %s', (isReSign, status, target) => {
  const entry = { isReSign, agreement: { status, treatyId: 8 } }
  // A false from offersRestudy passes straight through the &&, which is why the last two rows
  // expect false. Otherwise the pattern takes the word before the question mark, so the path needs
  // a query.
  expect(offersRestudy(entry) && /(\w+)\?/.exec(pathToRestudy(entry))![1]).toBe(target)
})

test('only an approved application of the second kind counts as studying again', () => {
  const again = (treatyType: number, status: number) =>
    isStudiedAgain({ agreement: { treatyType, status } })
  expect([again(2, 3), again(1, 3), again(2, 1)]).toEqual([true, false, false])
})

test('a course was bought when it was paid, and not when its agreement was signed', () => {
  const boughtAt = (payTime?: string) =>
    factsOf({ type: 1, agreement: { createTime: 'signed' }, orderDetailVo: { payTime } }).find(
      ([label]) => label === '购买时间：',
    )?.[1]
  // The 'signed' time must not stand in for a missing payTime.
  expect([boughtAt('paid'), boughtAt()]).toEqual(['paid', undefined])
})

test("a contract has two lines; an agreement shows the member's ID number, when there is one", () => {
  expect(factsOf({ type: 2 }).map(([label]) => label)).toEqual(['报名课程：', '签署时间：'])
  const shown = (cardNumber: string | null) =>
    factsOf({ type: 1, agreement: { cardNumber: 'signed' }, member: { cardNumber } }).find(
      ([label]) => label === '身份证号：',
    )
  expect([shown('held'), shown(null)]).toEqual([['身份证号：', 'held'], undefined])
})
