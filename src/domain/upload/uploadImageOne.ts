import { pickImage } from '@/platform/files/media'
import { uploadFile } from '@/platform/http'
import { underMask } from '@/platform/underMask'
import { refusal } from '@/request/outcome/failure'
import { tellFailure } from '@/request/outcome/tellFailure'
import { waitForRelease } from '@/request/road/hold'
import { isOwnWord } from '@/request/road/ownWord'
import { getServerUrl } from '@/request/road/serverAddress'
import { accepted, shopHeader, type ShopAnswer } from '@/request/shop/requestShop'
import { asMember } from '@/request/signIn/asMember'
import { presentMember } from '@/request/signIn/presentMember'
import { compressed } from './compressed'
import { sizeFault } from './sizeFault'

/** `url` is the address of the stored picture. */
type UploadedImage = ShopAnswer<{ url: string }>

/**
 * Lets the learner pick a picture and uploads it to the shop, for the record that owns it. Calls
 * `done` only when it is stored, and tells the learner about a failure itself.
 */
export async function uploadImageOne(
  { model, pid }: { model: string; pid: number },
  done: (answer: UploadedImage) => void,
) {
  const caller = presentMember()
  const photo = await pickImage()
  if (!photo) return
  async function send() {
    const file = await compressed(photo!)
    if (!file) return undefined
    await waitForRelease()
    const upload = () =>
      uploadFile<UploadedImage>({
        url: `${getServerUrl()}/api-shop/front/upload/image`,
        header: shopHeader(),
        file,
        name: 'multipart',
        formData: { model, pid: String(pid) },
      }).catch(() => undefined)
    const sent = await asMember(upload, { caller })
    if (!sent || !isOwnWord(sent)) throw refusal(sizeFault(sent?.statusCode) || '图片上传失败')
    return sent
  }
  try {
    const sent = await underMask('图片上传中', send)
    if (sent) done(accepted(sent.data))
  } catch (cause) {
    tellFailure(cause)
  }
}
