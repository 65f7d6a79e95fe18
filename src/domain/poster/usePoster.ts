import { onScopeDispose, reactive, ref } from 'vue'
import { saveImageToAlbum } from '@/platform/files/media'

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
    if (number !== latest) return
    clear()
    file = drawn
    address.value = URL.createObjectURL(drawn)
  }

  /** Resolves with false if there is no poster yet, or the album refuses it. */
  const save = async () =>
    file !== undefined &&
    saveImageToAlbum(file).then(
      () => true,
      () => false,
    )

  return reactive({ address, take, clear, save })
}
