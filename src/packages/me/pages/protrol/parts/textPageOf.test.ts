/*
 * Checks the address that each type leads to, and that an unknown type has none. The app's name
 * replaces a missing school name, and a child's id 706 wins over 705.
 */
import { expect, test } from 'vitest'
import { textPageOf } from './textPageOf'

const school = { schoolName: undefined, orgInfo: {}, orgDeptId: 705, childOrgId: '' }

test.each([
  ['0', {}, 'hybrid/html/userserv.html?deptName=应用&orgDeptId=705'],
  [
    '1',
    { schoolName: 'A&B', orgInfo: { companyName: '总校' }, childOrgId: 706 },
    'hybrid/html/userpro.html?deptName=A%26B&companyName=总校&orgDeptId=706',
  ],
  ['2', {}, 'packages/shop/pages/users/user_payment/index?type=2'],
  ['3', {}, undefined],
])('type %s for the school %o', (type, named, address) => {
  const shown = textPageOf({ type, appName: '应用' }, { ...school, ...named })
  // Compares only what follows "/mobile/", so the server's own address does not matter.
  expect(shown?.url.split('/mobile/')[1]).toBe(address)
})
