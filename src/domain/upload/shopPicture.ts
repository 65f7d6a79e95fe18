import { uploadImageOne } from '@/request/shop/upload'
import { compressed } from './compressed'

/** Stores a picture that the learner picks with the shop, under what it belongs to. */
export const uploadShopPicture = (
  owner: { model: string; pid: number },
  done: Parameters<typeof uploadImageOne>[1],
) => uploadImageOne({ ...owner, url: 'upload/image', name: 'multipart', prepare: compressed }, done)
