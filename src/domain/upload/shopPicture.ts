import { uploadImageOne } from '@/request/shop/upload'
import { compressed } from './compressed'

/** Uploads a picture that the learner chooses to the shop, for the record that owns it. */
export const uploadShopPicture = (
  owner: { model: string; pid: number },
  done: Parameters<typeof uploadImageOne>[1],
) => uploadImageOne({ ...owner, url: 'upload/image', name: 'multipart', prepare: compressed }, done)
