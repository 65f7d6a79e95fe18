/*
 * Checks that `takeShopToken` deletes a refresh token that this window has not stored itself.
 */
import { createStore, set } from 'idb-keyval'
import { expect, test } from 'vitest'
import { getFreshStorage, whenSaved } from '@/platform/storage'
import { startPhone } from '@tests/unit/phone'
import { takeShopToken } from './takeShopToken'

test('A token without a refresh token is not renewed with that of another window', async () => {
  await startPhone()
  await whenSaved()
  // Writing past `setStorage` acts like another window that stores its token. The value is JSON,
  // hence the inner quotes.
  await set('refresh_token', '"theirs"', createStore('learner', 'storage'))
  takeShopToken('own')
  expect([await getFreshStorage('token'), await getFreshStorage('refresh_token')]).toEqual([
    'own',
    null,
  ])
})
