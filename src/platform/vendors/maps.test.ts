/*
 * Checks the map addresses for both systems, and the way to the clipboard inside WeChat.
 */
import { expect, test, vi } from 'vitest'
import { writeClipboard } from '../clipboard'
import { mapAddress, showPlace } from './maps'

vi.mock('../clipboard')
vi.mock('../feedback')

/**
 * `&` and `#` would end the query early if they were not encoded, so `A&B` has to come out as
 * `A%26B`.
 */
const store = { name: 'A&B', address: 'Road #1', latitude: 30.2, longitude: 120.1 }
const unplaced = { ...store, latitude: NaN, longitude: NaN }

test.each([
  [store, false, 'geo:30.2,120.1?q=30.2,120.1(A%26B)'],
  [store, true, 'maps:?ll=30.2,120.1&q=A%26B'],
  [unplaced, false, 'geo:0,0?q=Road%20%231'],
  [unplaced, true, 'maps:?q=Road%20%231'],
])("the system's map is opened at the position, or else searches (%#)", (place, onIos, address) => {
  expect(mapAddress(place, onIos)).toBe(address)
})

test('WeChat, which opens no map, copies the address', async () => {
  // It names Android too, so only the check for WeChat keeps `showPlace` from opening a `geo:`
  // address.
  const agent = 'Mozilla/5.0 (Linux; Android 14; M2102; wv) MicroMessenger/8.0'
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue(agent)
  vi.mocked(writeClipboard).mockResolvedValue()
  await showPlace(store)
  expect(writeClipboard).toHaveBeenCalledWith(store.address)
})
