import { callShop } from '@/request/shop/callShop'

/** A picture of the shop as an address that holds it whole, or nothing when it does not come. */
export const dataPicture = (url: string) =>
  callShop<{ code?: string } | null>('imageBase64', { url }).then(
    ({ data }) => data?.code,
    () => undefined,
  )
