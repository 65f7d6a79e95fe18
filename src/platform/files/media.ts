import { plugin } from '../plugins'
import { saveFile, savesFiles } from './saveFile'

/** Lets the learner pick up to `most` files of these types. Resolves with none if they cancel. */
export const pickFiles = ({ accept = '', most = 1 } = {}) =>
  new Promise<File[]>((resolve) => {
    const input = document.createElement('input')
    Object.assign(input, { type: 'file', accept, multiple: most > 1, hidden: true })
    function take() {
      input.remove()
      resolve([...(input.files ?? [])].slice(0, most))
    }
    input.addEventListener('change', take)
    input.addEventListener('cancel', take)
    // While the camera is open, Safari may discard a field outside the document, with its photo.
    document.body.append(input)
    input.click()
  })

/**
 * For a field that takes only pictures, newer Android versions open their album, which has no
 * camera. A second type, which no file has, brings back the choice between the two. Chrome calls
 * itself "Android 10; K" on every version. The upload refuses what is not a picture.
 */
const pictureTypes = () =>
  navigator.userAgent.includes('Android 10; K)') ? 'image/*,android/camera' : 'image/*'

export const pickImages = (most: number) => pickFiles({ accept: pictureTypes(), most })

export const pickImage = async (): Promise<File | undefined> => (await pickImages(1))[0]

export const savesPictures = () => Boolean(plugin('album')) || savesFiles()

/** Tells why a picture was not saved, or how the learner can save it. */
export const unsavedPictureText = () => (savesPictures() ? '保存失败' : '请长按图片保存')

/** Saves a picture file, or the picture at an address, to the album. Rejects when that fails. */
export async function saveImageToAlbum(picture: File | string) {
  if (!savesPictures()) throw new Error(unsavedPictureText())
  const album = plugin('album')
  const isAddress = typeof picture === 'string'
  if (album) return album.save(isAddress ? picture : await dataAddressOf(picture))
  // A browser has no album, so it downloads the picture.
  saveFile(isAddress ? await fetchPicture(picture) : picture)
}

/** Tells where a saved picture is. */
export const savedPictureText = () => (plugin('album') ? '保存相册成功' : '图片已下载')

/** The browser's cache may hold a copy that was only meant to be shown, which it refuses to read. */
async function fetchPicture(address: string) {
  const response = await fetch(address, { cache: 'no-store' }).catch(() => undefined)
  if (!response?.ok) throw new Error('图片下载失败')
  const blob = await response.blob()
  const name = address.split('?')[0]!.split('/').at(-1) || 'picture'
  return new File([blob], name, { type: blob.type })
}

/** The phone and WeChat cannot read a file that exists only in the page. */
export const dataAddressOf = (file: File) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader()
    reader.addEventListener('load', () => resolve(reader.result as string))
    reader.addEventListener('error', () => reject(reader.error))
    reader.readAsDataURL(file)
  })
