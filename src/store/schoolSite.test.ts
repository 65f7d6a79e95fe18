/*
 * Checks how `siteAddress` joins the school's domain, the path and the query, and that it uses the
 * build's address if there is no domain.
 */
import { expect, test } from 'vitest'
import { startPhone } from '@tests/unit/phone'
import { config } from '@/config'
import { siteAddress } from './schoolSite'

test.each([
  ['learn.example', 'https://learn.example/mobile'],
  [' https：//learn.example/ ', 'https://learn.example/mobile'],
  ['', `${config.h5Url}/mobile`],
  [null, `${config.h5Url}/mobile`],
  [undefined, `${config.h5Url}/mobile`],
])('A school with the domain %j is shared as %s', async (domain, site) => {
  const store = await startPhone({ orgDeptId: 702 })
  // Setting the domain after the start is enough, because `appSites` reads it at each call.
  Object.assign(store.orgInfo, { school_domain_name: domain })
  expect(siteAddress('/a?id=1', { spread: 7 })).toBe(`${site}/a?id=1&spread=7&orgDeptId=702`)
})
