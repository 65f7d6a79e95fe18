import { uploadFile } from '@/platform/http'
import { pickImage } from '@/platform/files/media'
import { underMask } from '@/platform/underMask'
import { refusal } from '../outcome/failure'
import { tellFailure } from '../outcome/tellFailure'
import { isOwnWord } from '../road/ownWord'
import { getServerUrl } from '../road/serverAddress'
import { presentMember } from '../signIn/presentMember'
import { accepted, shopHeader, type ShopAnswer } from './requestShop'

interface UploadOptions {
  /** The path below the shop service, such as "upload/image". */
  url: string
  /** The name of the form field that holds the picture. */
  name: string
  /** What the picture belongs to. */
  model: string
  pid: number
  /** Converts the picked file before it is sent. It returns nothing when it has refused the file. */
  prepare?: (photo: File) => Promise<File | undefined>
}

type UploadedImage = ShopAnswer<{
  /** Address of the stored picture. */
  url: string
  /** The picture on the phone, to show it at once. */
  localPath: string
}>

/**
 * Lets the learner pick a picture and uploads it to the shop service. Calls `done` only when it is
 * stored, and tells the learner about a failure itself.
 */
export async function uploadImageOne(
  { url, name, model, pid, prepare = async (photo) => photo }: UploadOptions,
  done: (answer: UploadedImage) => void,
) {
  const caller = presentMember()
  const photo = await pickImage()
  if (!photo) return
  async function send() {
    const file = await prepare(photo!)
    if (!file) return undefined
    const sent = await uploadFile<UploadedImage>({
      url: `${getServerUrl()}/api-shop/front/${url}`,
      header: await shopHeader(caller),
      file,
      name,
      formData: { model, pid: String(pid) },
    }).catch(() => undefined)
    if (!sent || !isOwnWord(sent)) throw refusal('图片上传失败')
    return sent
  }
  try {
    const sent = await underMask('图片上传中', send)
    if (!sent) return
    const answer = accepted(sent.data)
    done({ ...answer, data: { ...answer.data, localPath: URL.createObjectURL(photo) } })
  } catch (cause) {
    tellFailure(cause)
  }
}
