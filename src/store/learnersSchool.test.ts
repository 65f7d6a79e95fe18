/*
 * Checks the three decisions about a phone's school: what an answer of the service changes, what a
 * start enters without asking, and what remains of lock and branch when a school is entered. Each
 * table runs one function against small records of a phone's present school.
 */
import { expect, test } from 'vitest'
import {
  entered,
  schoolAfter,
  schoolToEnter,
  type LearnersSchool,
  type NamedBy,
} from './learnersSchool'

/**
 * 200 is the id for no school, and this phone has no lock either.
 */
const open = { orgDeptId: 200 }
const own = { orgDeptId: 697, childOrgId: '', lockOrgId: 697 }
const atBranch = { orgDeptId: 705, childOrgId: 706, lockOrgId: 705 }

// The rows give who named the school, the phone before, the answer, and the lock afterwards. A
// missing lock means that the phone stays open.
test.each<[what: string, NamedBy, before: LearnersSchool, said: LearnersSchool, lock?: number]>([
  ['its own school again keeps its lock', 'phone', own, { orgDeptId: 697 }, 697],
  ['a school that it has without a lock stays open', 'phone', open, { orgDeptId: 200 }, undefined],
  ['a branch is locked to its school', 'phone', open, { orgDeptId: 705, childOrgId: 706 }, 705],
  ['the school of a link is locked to it', 'link', open, { orgDeptId: 705 }, 705],
  ['a typed school changes its lock', 'name', own, { orgDeptId: 705 }, 705],
  ['a typed school gets none where it had none', 'name', open, { orgDeptId: 705 }, undefined],
  ['a member’s school is locked to it', 'member', atBranch, { orgDeptId: 702 }, 702],
  ['a member without a school keeps its lock', 'member', own, { orgDeptId: 200 }, 697],
])('A phone that enters %s', (_what, namedBy, before, said, lockOrgId) => {
  // The branch always comes from the answer: the member who leaves 705 for 702 does not keep 706.
  expect(schoolAfter(before, said, namedBy)).toEqual({
    orgDeptId: said.orgDeptId,
    childOrgId: said.childOrgId,
    lockOrgId,
  })
})

test.each([
  ['its own', { locked: 697, stored: 705 }, 697],
  ['its branch from a link', { named: '706', locked: 697, stored: 705 }, '706'],
  ['none yet if a link names another', { named: '702', locked: 697, stored: 705 }, null],
  ['its own if the phone has none to keep', { named: '702', locked: 697 }, 697],
  ['none if it is open', { locked: null, stored: 705 }, null],
])('A build starts with %s', (_school, start, entered) => {
  // The phone is at branch 706 of 705 in every row. '706' therefore counts as its own and is
  // returned as the text of the link, while '702' has to wait if a school is stored.
  expect(schoolToEnter(atBranch, start)).toBe(entered)
})

test.each([
  ['its branch keeps', 706, { childOrgId: 706, lockOrgId: 705 }],
  ['another school loses', 702, { childOrgId: '', lockOrgId: 702 }],
])('A phone that a link leads to %s its lock and its branch', (_what, orgDeptId, expected) => {
  // 706 matches the branch, so the lock stays at 705. 702 matches neither, so it becomes the lock
  // itself.
  expect(entered(atBranch, orgDeptId)).toEqual({ orgDeptId, ...expected })
})
