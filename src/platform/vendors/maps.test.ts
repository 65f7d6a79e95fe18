import { expect, test } from 'vitest'
import { mapAddress } from './maps'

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
