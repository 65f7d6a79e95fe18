import type { ShopAddress } from './calls'

type Written = Pick<ShopAddress, 'province' | 'city' | 'district' | 'detail'>

export const addressText = ({ province, city, district, detail }: Written) =>
  [province, city, district, detail].join('')
