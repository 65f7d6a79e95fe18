import { loadPicture } from '@/domain/poster/pictures'
import { createSurface, exportPicture } from '@/domain/poster/surface'

/** In pixels: enough to read a photographed document. */
const longestSide = 1920

/** A photo in a size that is quick to send. What is small already, or cannot be read, stays as it is. */
export async function compressed(photo: File) {
  const address = URL.createObjectURL(photo)
  const picture = await loadPicture(address)
  URL.revokeObjectURL(address)
  const scale = picture ? longestSide / Math.max(picture.width, picture.height) : 1
  if (!picture || scale >= 1) return photo

  const [width, height] = [Math.round(picture.width * scale), Math.round(picture.height * scale)]
  const surface = createSurface(width, height)
  surface.imageSmoothingQuality = 'high'
  surface.drawImage(picture, 0, 0, width, height)
  const smaller = await exportPicture(surface, photo.name.replace(/(\.\w+)?$/, '.jpg')).catch(
    () => photo,
  )
  return smaller.size < photo.size ? smaller : photo
}
