/*
 * Loads the address of a yearly certificate picture and saves that picture to the phone's album.
 * Saving runs in two steps, download and then album, and `percent` follows the first. Leaving the
 * page aborts the download through `leaving`, which also keeps later failures quiet.
 */
import { onScopeDispose, ref } from 'vue'
import { convertToStream } from '@/domain/poster/pictures'
import { toast } from '@/platform/feedback'
import {
  savedPictureText,
  saveImageToAlbum,
  savesPictures,
  unsavedPictureText,
} from '@/platform/files/media'
import { definePageModule } from '@/platform/pages'
import { memberCall, silent } from '@/request/school/calls'
import { loadable } from '@/request/load/loadable'
import { logger } from '@/util/logger'
import { oneAtATime } from '@/util/oneAtATime'

const log = logger('packages/me/views/printProve/parts/printProveModule')

/** Returns the address of the picture. */
const generateYearCertification = memberCall<string>(
  '/api-pro/school/technical/generateYearCertification',
)

export const printProveModule = definePageModule('printProveModule', (page) => {
  const { year, courseType } = page.query
  const imageStr = loadable(() =>
    generateYearCertification({ year, courseType }, { ...silent, isLongWork: true }),
  )

  const { isBusy, alone } = oneAtATime()
  const percent = ref(0)
  const leaving = new AbortController()
  onScopeDispose(() => leaving.abort())

  async function download(address: string) {
    percent.value = 0
    const onProgress = (done: number) => (percent.value = done)
    const picture = await convertToStream(address, { signal: leaving.signal, onProgress })
    // The file ending follows the picture's own type: `image/jpeg` gives `jpeg`, `image/svg+xml`
    // gives `svg`, and an empty type falls back to `png`.
    const ending = /^image\/(\w+)/.exec(picture.type)?.[1] ?? 'png'
    return new File([picture], `学时证书${year ?? ''}.${ending}`, { type: picture.type })
  }

  function fail(text: string, cause: unknown) {
    // Leaving the page makes the download fail by itself, and that is no failure to tell or log.
    if (leaving.signal.aborted) return
    log.warn(text, cause)
    toast(text)
  }

  async function save() {
    if (!imageStr.content) return toast('下载失败')
    // Asked before the download, so that nobody waits for a picture that cannot be saved.
    if (!savesPictures()) return toast(unsavedPictureText())
    const file = await download(imageStr.content).catch((cause) => fail('下载失败', cause))
    // `fail` returns nothing, so a failed or aborted download ends here, already reported.
    if (!file) return
    await saveImageToAlbum(file).then(
      () => toast(savedPictureText()),
      (cause) => fail('保存失败', cause),
    )
  }

  return { imageStr, isBusy, percent, clickBtn: alone(save) }
})
