import { hideLoadingMask, showLoadingMask, toast } from '@/platform/feedback'
import { uploadFile } from '@/platform/http'
import { pickImage } from '@/platform/media'
import { getServerUrl } from '@/request/serverAddress'
import { useRootStore } from '@/store'
import { parseRecord } from '@/util/parseRecord'

/** Lets the learner pick a picture and stores it with the school. Says itself why it has no address. */
export async function uploadIcon(): Promise<string | undefined> {
  const file = await pickImage()
  if (!file) return undefined
  showLoadingMask('图片上传中')
  const answer = await uploadFile({
    url: `${getServerUrl()}/api-pro/common/uploadIcon`,
    file,
    name: 'file',
    formData: { userId: String(useRootStore().uid ?? '') },
  })
    .then(({ data }) => read(data))
    .catch(() => undefined)
  hideLoadingMask()
  if (!answer?.data) toast(answer?.msg || '图片上传失败')
  return answer?.data || undefined
}

/** The service may write its whole answer percent-encoded. */
const read = (body: unknown) =>
  (typeof body === 'string' ? parseRecord(decodeURIComponent(body)) : body) as
    { data?: string | null; msg?: string } | undefined
