import { useShopStore } from '@/store/shop'
import { shopUserApi } from './shopUser'

/** Tells the shop who brought the member, after a sign-in whose request does not name them. */
export function reportPromoter() {
  const { spread } = useShopStore()
  if (Number(spread)) shopUserApi.spread(spread).catch(() => {})
}
