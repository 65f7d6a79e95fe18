import { hideLoadingMask, showLoadingMask, toast } from '@/platform/feedback'
import { pickImage } from '@/platform/media'
import { storeFile } from './storeFile'

/** Lets the learner pick a picture and stores it with the school. Says itself why it has no address. */
export async function uploadIcon(): Promise<string | undefined> {
  const file = await pickImage()
  if (!file) return undefined
  showLoadingMask('图片上传中')
  const answer = await storeFile(file)
  hideLoadingMask()
  if (!answer?.data) toast(answer?.msg || '图片上传失败')
  return answer?.data || undefined
}
