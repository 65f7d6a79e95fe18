import { expect, test } from 'vitest'
import { codesOf, loadRegions } from './regions'

test.each([
  ['湖南省 长沙市 雨花区', ['43', '4301', '430111']],
  ['北京市 市辖区 东城区', ['11', '1101', '110101']],
  ['重庆市 县 城口县', ['50', '5002', '500229']],
  ['香港 九龙', ['81', '8102']],
  ['湖南省 石家庄市 长安区', ['43']],
])('%s is found as far as it exists', async (names, codes) => {
  expect(codesOf(names.split(' '), await loadRegions())).toEqual(codes)
})

test('every choice leads down to a district', async () => {
  const cities = (await loadRegions()).flatMap(({ children }) => children!)
  expect(cities.filter(({ children }) => !children?.length)).toEqual([])
})
