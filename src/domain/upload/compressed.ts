import { loadPicture } from '@/domain/poster/pictures'
import { createSurface, exportPicture, fillBox, type Surface } from '@/domain/poster/surface'
import { toast } from '@/platform/feedback'

/** In pixels. This is enough to read a photographed document. */
const longestSide = 1920
/** A long screenshot keeps this width, so that its text stays readable. */
const narrowestWidth = 1080
/** Some phones cannot draw a larger canvas. */
const largestArea = 16_000_000

/** The scale at which a picture uploads quickly and its text is still readable. */
export function scaleOf({ width, height }: { width: number; height: number }) {
  const [shorter, longer] = [Math.min(width, height), Math.max(width, height)]
  const readable = Math.max(longestSide / longer, narrowestWidth / shorter)
  return Math.min(1, readable, Math.sqrt(largestArea / (width * height)))
}

/**
 * Makes a photo smaller, so that it uploads quickly. If the browser cannot read it, nobody else
 * could open it either. Then this tells the learner and returns undefined.
 */
export async function compressed(photo: File) {
  const address = URL.createObjectURL(photo)
  const picture = await loadPicture(address)
  URL.revokeObjectURL(address)
  if (!picture) return void toast('无法读取这张图片，请换成 JPG 或 PNG 格式')
  if (Math.max(picture.width, picture.height) <= longestSide) return photo

  const smaller = await drawnSmaller(picture, photo.name).catch(() => photo)
  return smaller.size < photo.size ? smaller : photo
}

/** Short of memory, a phone draws nothing and reports no error. The column in the middle shows it. */
function isBlank(surface: Surface) {
  const { width, height } = surface.canvas
  return surface.getImageData(width >> 1, 0, 1, height).data.every((part) => part === 0)
}

/** Rejects if the phone has no memory left for the drawing. */
async function drawnSmaller(picture: HTMLImageElement, name: string) {
  const scale = scaleOf(picture)
  const [width, height] = [Math.round(picture.width * scale), Math.round(picture.height * scale)]
  const surface = createSurface(width, height)
  surface.imageSmoothingQuality = 'high'
  // A scan may be white itself, so the white ground comes last.
  surface.clearRect(0, 0, width, height)
  surface.drawImage(picture, 0, 0, width, height)
  if (isBlank(surface)) throw new Error('The phone could not draw the picture')
  surface.globalCompositeOperation = 'destination-over'
  fillBox(surface, { x: 0, y: 0, width, height }, '#fff')
  return exportPicture(surface, name.replace(/(\.\w+)?$/, '.jpg'))
}
