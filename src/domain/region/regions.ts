/** A province, city or district, with its code in the national table. */
export interface RegionOption {
  text: string
  value: string
  children?: RegionOption[]
}

/** The names of the province, city and district. The services do not accept codes. */
export type RegionNames = [province: string, city: string, area: string]

const shortNames: Record<string, string> = { 71: '台湾', 81: '香港', 82: '澳门' }

const onlyPlace = (text: string, value: string, children?: RegionOption[]) => [
  { text, value, children },
]
const islands = onlyPlace(
  '钓鱼岛',
  '69',
  onlyPlace('钓鱼岛', '6901', onlyPlace('钓鱼岛', '690101')),
)

/** All provinces with their cities and districts. The table is loaded when it is first needed. */
export async function loadRegions(): Promise<RegionOption[]> {
  const { useCascaderAreaData: readTable } = await import('@vant/area-data')
  const provinces = readTable().map(({ text, value, children = [] }) => ({
    text: shortNames[value.slice(0, 2)] ?? text,
    value: value.slice(0, 2),
    children: children.map((city) => ({
      // A municipality is its own city.
      text: city.text === text ? '市辖区' : city.text,
      value: city.value.slice(0, 4),
      children: city.children,
    })),
  }))
  return [...provinces, ...islands]
}

/** The codes of these places, from the province down, as far as the table knows them. */
export function codesOf([name, ...below]: readonly string[], among: RegionOption[] = []): string[] {
  const found = among.find(({ text }) => text === name)
  return found ? [found.value, ...codesOf(below, found.children)] : []
}
