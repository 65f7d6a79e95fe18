import { onScopeDispose, reactive, ref } from 'vue'
import { toast } from '@/platform/feedback'
import {
  dataAddressOf,
  saveImageToAlbum,
  savesPictures,
  unsavedPictureText,
} from '@/platform/files/media'

/** Holds the poster of a page for as long as the page is open. */
export function usePoster() {
  /** For an `<img>`. Empty while there is no poster. */
  const address = ref('')
  let file: File | undefined
  let latest = 0

  /** Also cancels a poster that is still being drawn. */
  function clear() {
    latest++
    if (address.value) URL.revokeObjectURL(address.value)
    address.value = ''
    file = undefined
  }
  onScopeDispose(clear)

  async function take(drawing: Promise<File>) {
    const number = ++latest
    const drawn = await drawing
    const shown = savesPictures() ? '' : await dataAddressOf(drawn)
    if (number !== latest) return
    clear()
    file = drawn
    address.value = shown || URL.createObjectURL(drawn)
  }

  /** Resolves with a text for the learner if there is no poster yet, or it could not be saved. */
  const save = async () =>
    file ? saveImageToAlbum(file).then(() => undefined, unsavedPictureText) : '保存失败'

  async function saveAndTell() {
    const failure = await save()
    if (failure) toast(failure)
    else toast('保存成功', { icon: 'success' })
  }

  return reactive({ address, take, clear, save, saveAndTell })
}
