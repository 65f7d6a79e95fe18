import { expect, test } from 'vitest'
import { textPageOf } from './textPageOf'

test.each([
  ['0', {}, 'hybrid/html/userserv.html?deptName=应用'],
  [
    '1',
    { school_name: 'A&B', companyName: '总校', customer_service_phone: '400-7' },
    'hybrid/html/userpro.html?deptName=A%26B&companyName=总校&servicePhone=400-7',
  ],
  ['2', {}, 'packages/shop/pages/users/user_payment/index?type=2'],
  ['3', {}, undefined],
])('type %s for the school %o', (type, school, address) => {
  expect(textPageOf({ type, appName: '应用' }, school)?.url.split('/mobile/')[1]).toBe(address)
})
