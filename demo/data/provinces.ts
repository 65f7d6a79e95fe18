/** The short name, the rest of the full name, and the position of the capital. */
const table: [name: string, suffix: string, longitude: number, latitude: number][] = [
  ['北京', '市', 116.4, 39.9],
  ['天津', '市', 117.2, 39.1],
  ['河北', '省', 114.5, 38],
  ['山西', '省', 112.5, 37.9],
  ['内蒙古', '自治区', 111.7, 40.8],
  ['辽宁', '省', 123.4, 41.8],
  ['吉林', '省', 125.3, 43.9],
  ['黑龙江', '省', 126.6, 45.8],
  ['上海', '市', 121.5, 31.2],
  ['江苏', '省', 118.8, 32.1],
  ['浙江', '省', 120.2, 30.3],
  ['安徽', '省', 117.2, 31.8],
  ['福建', '省', 119.3, 26.1],
  ['江西', '省', 115.9, 28.7],
  ['山东', '省', 117, 36.7],
  ['河南', '省', 113.6, 34.8],
  ['湖北', '省', 114.3, 30.6],
  ['湖南', '省', 112.9, 28.2],
  ['广东', '省', 113.3, 23.1],
  ['广西', '壮族自治区', 108.4, 22.8],
  ['海南', '省', 110.3, 20],
  ['重庆', '市', 106.6, 29.6],
  ['四川', '省', 104.1, 30.7],
  ['贵州', '省', 106.7, 26.6],
  ['云南', '省', 102.7, 25],
  ['西藏', '自治区', 91.1, 29.7],
  ['陕西', '省', 108.9, 34.3],
  ['甘肃', '省', 103.8, 36.1],
  ['青海', '省', 101.8, 36.6],
  ['宁夏', '回族自治区', 106.3, 38.5],
  ['新疆', '维吾尔自治区', 87.6, 43.8],
]

/**
 * Short names without the suffix, in the order of the table.
 */
export const provinceNames = table.map(([name]) => name)

/** The full name of the province whose capital is nearest. */
export function provinceAt(latitude: number, longitude: number) {
  // A plain distance in degrees, good enough for ranking. Rows hold longitude before latitude, the
  // reverse of the parameters.
  const distance = ([, , east, north]: (typeof table)[number]) =>
    Math.hypot(north - latitude, east - longitude)
  // toSorted leaves the shared table in its order. The nearest capital wins, not the border:
  // latitude 31.2 and longitude 120.6 lie 0.9 from 上海 and about 0.98 from 浙江, so the result is
  // 上海市. Places far outside still get a province.
  const [name, suffix] = table.toSorted((one, other) => distance(one) - distance(other))[0]!
  return name + suffix
}
