import { plugin } from './plugins'
import { saveFile } from './saveFile'

/** Lets the learner pick one picture. Nothing when the choice was given up. */
export const pickImage = () =>
  new Promise<File | undefined>((resolve) => {
    const input = document.createElement('input')
    input.type = 'file'
    input.accept = 'image/*'
    input.addEventListener('change', () => resolve(input.files?.[0]))
    input.addEventListener('cancel', () => resolve(undefined))
    input.click()
  })

/** Saves a picture file, or the picture at an address, to the album. Rejects when that fails. */
export async function saveImageToAlbum(picture: File | string) {
  const album = plugin('album')
  const isAddress = typeof picture === 'string'
  if (album) return album.save(isAddress ? picture : await dataAddressOf(picture))
  // A browser has no album: it downloads.
  saveFile(isAddress ? await fetchPicture(picture) : picture)
}

async function fetchPicture(address: string) {
  const response = await fetch(address).catch(() => undefined)
  if (!response?.ok) throw new Error('图片下载失败')
  const blob = await response.blob()
  const name = address.split('?')[0]!.split('/').at(-1) || 'picture'
  return new File([blob], name, { type: blob.type })
}

/** The phone cannot read a file that only the page holds. */
const dataAddressOf = (file: File) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader()
    reader.addEventListener('load', () => resolve(reader.result as string))
    reader.addEventListener('error', () => reject(reader.error))
    reader.readAsDataURL(file)
  })
