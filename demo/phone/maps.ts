/*
 * Replaces the phone's map with dialogs: one describes a given place in words, the other lets the
 * learner pick one of a few sample places.
 */
import type { PhonePlugins } from '../../src/platform/phonePlugins'
import { standInChoice } from './standIn'

const nearby = [
  ['阳光小区', '浙江省杭州市西湖区文三路阳光小区3号楼', 30.2771, 120.1342],
  // Some maps leave out the district.
  ['望京花园', '北京市望京街道阜通东大街6号院3号楼', 39.9985, 116.4803],
  ['市民中心', '浙江省杭州市上城区解放东路18号市民中心', 30.2459, 120.2103],
] as const

export const maps: PhonePlugins['maps'] = {
  show({ name, address, latitude, longitude }) {
    const text = `${name}：${address}（${latitude}, ${longitude}）`
    // Closing the dialog rejects, but here that is no failure.
    standInChoice('地图', text, ['关闭地图']).catch(() => {})
  },
  async pick() {
    const names = nearby.map(([name]) => name)
    const chosen = await standInChoice('地图选点', '这里代替手机的地图', [...names, '不选了'])
    // The label is the only link back to the place, so names must differ. '不选了' matches none and
    // is refused, just like closing the dialog.
    const place = nearby.find(([name]) => name === chosen)
    if (!place) throw new Error('refused')
    const [name, address, latitude, longitude] = place
    return { name, address, latitude, longitude }
  },
}
