/*
 * Runs the decision that follows the guide against mocked platform calls. Each row sets the kind
 * of phone, the earlier network state and the present network type, and names the one call that is
 * expected, or none.
 */
import { expect, test, vi } from 'vitest'
import { networkType } from '@/platform/device'
import { openAppSettings, restartApp } from '@/platform/runtime'
import { startPhone } from '@tests/unit/phone'
import { useRootStore } from '@/store'
import { followNetworkConsent } from './networkConsent'

vi.mock('@/platform/runtime')
vi.mock('@/platform/device', async (original) => ({
  ...(await original<object>()),
  networkType: vi.fn(),
}))

test.each([
  ['starts anew with the network that was allowed', true, false, 'online', 'restartApp'],
  ['is led to the settings without one', true, false, 'none', 'openAppSettings'],
  ['goes on when all was loaded before', true, true, 'online', undefined],
  ['goes on where nobody was asked', false, false, 'online', undefined],
] as const)('After the guide a phone %s', async (_name, iosApp, hadNetwork, now, called) => {
  await startPhone()
  // Calls made while the phone starts must not count towards the totals below.
  vi.clearAllMocks()
  useRootStore().systemInfo.iosApp = iosApp
  useRootStore().setIsNetWork(hadNetwork)
  vi.mocked(networkType).mockReturnValue(now)
  followNetworkConsent()
  // `Number` turns the comparison into 1 or 0, so these two lines also prove that the other call
  // was not made.
  expect(restartApp).toHaveBeenCalledTimes(Number(called === 'restartApp'))
  expect(openAppSettings).toHaveBeenCalledTimes(Number(called === 'openAppSettings'))
})
