import type { RegionNode } from '../../../src/domain/shop/address/calls'

interface Area {
  text: string
  value: string
  children?: Area[]
}

/** They are divided into towns, which the shop does not list. */
const withoutDistricts = ['东莞市', '中山市', '儋州市']

const nodeOf = ({ text, value, children }: Area): RegionNode => ({
  name: text,
  cityId: Number(value),
  child: withoutDistricts.includes(text) ? undefined : children?.map(nodeOf),
})

/** The national table is large, so it is only loaded when someone needs it. */
export async function regionTree() {
  const { useCascaderAreaData: readTable } = await import('@vant/area-data')
  return readTable().map(nodeOf)
}

/** Finds the id of a district, or of a city without any, by the names from its province down. */
export async function regionId(names: string[]) {
  let node: RegionNode | undefined = { name: '', child: await regionTree() }
  for (const wanted of names) node = node?.child?.find(({ name }) => name === wanted)
  return node?.cityId
}
