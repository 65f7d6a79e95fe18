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

/** The national table is large, so it is only loaded when someone needs it. */
export async function regionTree() {
  const { useCascaderAreaData: readTable } = await import('@vant/area-data')
  return readTable().map(nodeOf)
}

/** Finds a district's id by the names from its province down. */
export async function districtId(names: string[]) {
  let node: RegionNode | undefined = { name: '', child: await regionTree() }
  for (const wanted of names) node = node?.child?.find(({ name }) => name === wanted)
  return node?.cityId
}
