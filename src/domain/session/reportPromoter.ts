import { oweSoon } from '@/request/owed/soon'
import { routeOf } from '@/request/shop/operations'
import { useShopStore } from '@/store/shop'

export const promoterPath = routeOf('spread').path

/** Tells the shop who brought the member, after a sign-in whose request does not name them. */
export function reportPromoter() {
  const { spread: spreadPid } = useShopStore()
  if (Number(spreadPid)) oweSoon({ path: promoterPath, about: 'promoter', data: { spreadPid } })
}
