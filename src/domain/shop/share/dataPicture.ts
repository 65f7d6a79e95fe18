import { callShop } from '@/request/shop/callShop'

/** Loads a picture of the shop as a data address. Undefined if it does not load. */
export const dataPicture = (url: string) =>
  callShop<{ code?: string } | null>('imageBase64', { url }).then(
    ({ data }) => data?.code,
    () => undefined,
  )
