/*
 * Creates a pickup store of each kind in each district, and sorts them by distance from a point.
 * The stores are built once on loading, and storesAround returns copies with a distance added.
 */
import type { PickupStore } from '../../../src/domain/shop/address/calls'
import { picture } from '../pictures'

const districts = [
  ['西湖', '文三路', 30.2765, 120.1446],
  ['滨江', '江南大道', 30.2084, 120.2119],
  ['上城', '解放路', 30.2503, 120.1715],
  ['拱墅', '莫干山路', 30.3196, 120.1415],
  ['萧山', '市心中路', 30.1838, 120.2646],
  ['余杭', '文一西路', 30.2794, 120.0257],
  ['钱塘', '学源街', 30.3158, 120.3542],
  ['临平', '人民大道', 30.4192, 120.2993],
] as const

const kinds = [
  ['学习中心', 'school', '09:00,21:00'],
  ['自习室', 'books', '07:30,23:00'],
  ['实训基地', 'toolbox', '08:30,17:30'],
] as const

/** More than a page. Every seventh, from the second on, has no opening hours or position. */
export const stores = kinds.flatMap(([kind, thing, dayTime], round) =>
  districts.map(([district, street, latitude, longitude], place): PickupStore => {
    // Ids run on across the kinds: with eight districts, the first store of the second kind is 9.
    const id = round * districts.length + place + 1
    return {
      id,
      name: district + kind,
      phone: `0571-${88_000_000 + id}`,
      image: picture('ware', { thing, tint: id }),
      address: `浙江省杭州市${district}区`,
      detailedAddress: `${street}${id * 90}号2楼`,
      ...(id % 7 !== 2 && { dayTime, latitude: latitude + round / 100, longitude }),
    }
  }),
)

/**
 * Loose comparison, so an id from an address or a form matches as text.
 */
export const storeWithId = (id: unknown) => stores.find((store) => store.id == id)

const metresPerDegree = 111_195

/** The nearest come first, and those without a position last. A city is small enough to be flat. */
export function storesAround(latitude: number, longitude: number) {
  const measured = stores.map((store) => {
    // A store without a position gives NaN here, which ends as a distance of 0.
    const north = Number(store.latitude) - latitude
    // A degree of longitude gets shorter away from the equator: at 30 degrees north it is about
    // 0.87 of a degree of latitude.
    const east = (Number(store.longitude) - longitude) * Math.cos((latitude * Math.PI) / 180)
    return { ...store, distance: Math.round(Math.hypot(north, east) * metresPerDegree) || 0 }
  })
  // A distance of 0 stands for unknown and sorts as the farthest. Equal ones keep their order.
  const far = Number.MAX_SAFE_INTEGER
  return measured.toSorted((one, other) => (one.distance || far) - (other.distance || far))
}
