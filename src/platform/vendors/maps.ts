import { writeClipboard } from '../clipboard'
import { isAndroid, isIos, isWeChat } from '../system'
import { toast } from '../feedback'
import type { Position } from '../location'
import { plugin } from '../plugins'

export interface Place extends Position {
  name: string
  address: string
}

type Shown = Pick<Place, 'name' | 'address'> & Partial<Record<keyof Position, number | string>>

/** Shows a place on the phone's map, or copies its address where there is no map. */
export async function showPlace({ name, address, ...at }: Shown) {
  const place = { name, address, latitude: Number(at.latitude), longitude: Number(at.longitude) }
  const maps = plugin('maps')
  if (maps && hasPosition(place)) return maps.show(place)
  // WeChat opens no other app.
  if ((isIos() || isAndroid()) && !isWeChat()) return location.assign(mapAddress(place, isIos()))
  await writeClipboard(address).then(
    () => toast('无法打开地图，地址已复制'),
    () => toast(address),
  )
}

const hasPosition = ({ latitude, longitude }: Position) => Boolean(latitude && longitude)

/**
 * The address that opens the system's map. A place without coordinates is searched by its address.
 */
export function mapAddress(place: Place, onIos: boolean) {
  if (!hasPosition(place))
    return `${onIos ? 'maps:' : 'geo:0,0'}?q=${encodeURIComponent(place.address)}`
  const point = `${place.latitude},${place.longitude}`
  const label = encodeURIComponent(place.name)
  return onIos ? `maps:?ll=${point}&q=${label}` : `geo:${point}?q=${point}(${label})`
}

export const canPickPlace = () => Boolean(plugin('maps'))

/** Resolves with undefined when the learner leaves the map without choosing. */
export const pickPlace = async () =>
  plugin('maps')
    ?.pick()
    .catch(() => undefined)
