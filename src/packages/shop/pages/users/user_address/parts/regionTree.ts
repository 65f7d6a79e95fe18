import type { RegionOption } from '@/domain/region/regions'
import { getCity, type District, type RegionNode } from '@/domain/shop/address/calls'
import { cache } from '@/platform/storage/cache'

const sevenDays = 7 * 24 * 60 * 60

/** The shop's provinces, requested once a week. */
export async function cityList() {
  const kept = cache.get<RegionNode[]>('cityList')
  if (Array.isArray(kept) && kept.length > 0) return kept
  const { data } = await getCity()
  cache.set('cityList', data, sevenDays)
  return data ?? []
}

/** Only districts are sure to have an id. */
export const optionOf = ({ name, cityId, child }: RegionNode): RegionOption => ({
  text: name,
  value: String(cityId ?? name),
  children: child?.length ? child.map(optionOf) : undefined,
})

/** Some cities have no districts. Their addresses have the city's own id. */
export const regionOf = (places: RegionOption[]): District => {
  const [province = '', city = '', district = ''] = places.map(({ text }) => text)
  return { province, city, district, cityId: Number(places.at(-1)?.value) || 0 }
}

interface Reading {
  /** From the province down, as far as the address names them. */
  region: RegionOption[]
  street: string
}

const ending = '(省|市|(壮族|回族|维吾尔)?自治区|特别行政区)'
const withoutEnding = (province: string) => province.replace(new RegExp(`${ending}$`), '')

/** Maps and shops name a province with or without its ending, such as "浙江省" or "浙江". */
function insideProvince(address: string, province: RegionOption) {
  const name = withoutEnding(province.text)
  if (!address.startsWith(name)) return []
  const street = address.slice(name.length).replace(new RegExp(`^${ending}`), '')
  return readings(street, province.children ?? [], [province])
}

/** Splits an address into its region and the street. The region is empty if more than one fits. */
export function readAddress(address: string, provinces: RegionOption[]): Reading {
  const inside = provinces.flatMap((province) => insideProvince(address, province))
  const [only, another] = inside.length > 0 ? inside : readings(address, provinces)
  return only && !another ? only : { region: [], street: only?.street ?? address }
}

/** An address may leave out a level, as it always does for a municipality's city. */
const readings = (address: string, among: RegionOption[], above: RegionOption[] = []): Reading[] =>
  among.flatMap((place) => {
    const isNamed = address.startsWith(place.text)
    const street = isNamed ? address.slice(place.text.length) : address
    const region = [...above, place]
    const below = readings(street, place.children ?? [], region)
    return isNamed && below.length === 0 ? [{ region, street }] : below
  })
