import { plugin } from './plugins'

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

/** Saves a picture to the album; a browser downloads it. Rejects when that fails. */
export async function saveImageToAlbum(address: string) {
  const album = plugin('album')
  if (album) return album.save(address)
  const response = await fetch(address).catch(() => undefined)
  if (!response?.ok) throw new Error('图片下载失败')
  const link = document.createElement('a')
  link.href = URL.createObjectURL(await response.blob())
  link.download = address.split('/').at(-1)?.split('?')[0] || 'picture'
  link.click()
  setTimeout(() => URL.revokeObjectURL(link.href), 10_000)
}
