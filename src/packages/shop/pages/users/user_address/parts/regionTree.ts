import type { RegionOption } from '@/domain/region/regions'
import { getCity, type District, type RegionNode } from '@/domain/shop/address/calls'
import { cache } from '@/platform/storage/cache'

const sevenDays = 7 * 24 * 60 * 60

/** The shop's provinces, asked for once a week. */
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

export const regionOf = ([province, city, district]: RegionOption[]): District => ({
  province: province?.text ?? '',
  city: city?.text ?? '',
  district: district?.text ?? '',
  cityId: Number(district?.value) || 0,
})

/** An address without the province, city and district that it begins with. */
export function streetOf(address: string, among: RegionOption[]): string {
  if (among.length === 0) return address
  const leading = among.find(({ text }) => address.startsWith(text))
  if (leading) return streetOf(address.slice(leading.text.length), leading.children ?? [])
  // A level may be left out, as a municipality's city always is.
  const below = among.flatMap(({ children }) => children ?? [])
  return streetOf(address, below)
}
