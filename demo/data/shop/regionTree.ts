import type { RegionNode } from '../../../src/domain/shop/address/calls'

interface Area {
  text: string
  value: string
  children?: Area[]
}

const nodeOf = ({ text, value, children }: Area): RegionNode => ({
  name: text,
  cityId: Number(value),
  child: children?.map(nodeOf),
})

/** The national table is large, and read only by those who need it. */
export async function regionTree() {
  const { useCascaderAreaData: readTable } = await import('@vant/area-data')
  return readTable().map(nodeOf)
}

/** The id of the district that these names lead to, from the province down. */
export async function districtId(names: string[]) {
  let node: RegionNode | undefined = { name: '', child: await regionTree() }
  for (const wanted of names) node = node?.child?.find(({ name }) => name === wanted)
  return node?.cityId
}
