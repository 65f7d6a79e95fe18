/*
 * Runs sample organisations through branchOptions and settleBranch, first checking the shown names
 * and then the branch that a sign-in gets.
 */
import { expect, test } from 'vitest'
import { branchOptions, settleBranch } from './branches'

const main = { deptId: 697, schoolName: '总校' }
const north = { deptId: 705, companyName: '北区分校', schoolName: '总校' }
const south = { deptId: 706, companyName: '', schoolName: '南区分校' }

test('A branch shows its company, else its school', () => {
  expect(branchOptions([north, south])).toEqual([
    { text: '北区分校', value: 705 },
    { text: '南区分校', value: 706 },
  ])
})

test.each([
  ['no organisation', [], 705, { chosen: 0, childOrgId: 'before' }],
  ['only the current school', [main], 0, { chosen: 0, childOrgId: 'before' }],
  ['only another school', [north], 0, { chosen: 0, childOrgId: 705 }],
  ['several, none chosen', [main, north], 0, { chosen: 0, childOrgId: 'before' }],
  ['several, one chosen', [main, north], '705', { chosen: '705', childOrgId: '705' }],
  ['several, the current school chosen', [main, north], 697, { chosen: 697, childOrgId: null }],
  ['a choice made for an earlier account', [main, north], 706, { chosen: 0, childOrgId: 'before' }],
])('An account with %s', (_, organisations, chosen, expected) => {
  // The school is text here while the deptId values are numbers, so the rows also cover the loose
  // comparison. With `main` alone, 697 == '697' keeps the stored 'before'. With `north` alone, 705
  // is taken without a choice.
  const known = { current: '697', chosen, atOpening: 'before' }
  expect(settleBranch(branchOptions(organisations), known)).toEqual(expected)
})
