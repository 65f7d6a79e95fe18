export type Surface = CanvasRenderingContext2D

export interface Box {
  x: number
  y: number
  width: number
  height: number
  radius?: number
}

/** A white drawing surface with these units. Each unit has `scale` pixels. */
export function createSurface(width: number, height: number, scale = 1): Surface {
  const canvas = document.createElement('canvas')
  Object.assign(canvas, { width: width * scale, height: height * scale })
  const surface = canvas.getContext('2d')!
  surface.scale(scale, scale)
  fillBox(surface, { x: 0, y: 0, width, height }, '#fff')
  return surface
}

/** Corner by corner, because older engines have no `roundRect`. */
function outline(surface: Surface, { x, y, width, height, radius = 0 }: Box) {
  const [right, bottom] = [x + width, y + height]
  const corner = Math.min(radius, width / 2, height / 2)
  surface.beginPath()
  surface.moveTo(x + corner, y)
  surface.arcTo(right, y, right, bottom, corner)
  surface.arcTo(right, bottom, x, bottom, corner)
  surface.arcTo(x, bottom, x, y, corner)
  surface.arcTo(x, y, right, y, corner)
  surface.closePath()
}

/** Fills a box with a colour, or with a gradient of two. */
export function fillBox(surface: Surface, box: Box, from: string, to = from) {
  const colours = surface.createLinearGradient(box.x, box.y, box.x + box.width, box.y + box.height)
  colours.addColorStop(0, from)
  colours.addColorStop(1, to)
  surface.fillStyle = colours
  outline(surface, box)
  surface.fill()
}

/** Keeps the proportions: "cover" cuts off what does not fit, "contain" leaves room. */
export function drawPicture(
  surface: Surface,
  picture: HTMLImageElement,
  box: Box,
  fit: 'cover' | 'contain' = 'cover',
) {
  const scales = [box.width / picture.width, box.height / picture.height]
  const scale = fit === 'cover' ? Math.max(...scales) : Math.min(...scales)
  const [width, height] = [picture.width * scale, picture.height * scale]
  surface.save()
  outline(surface, box)
  surface.clip()
  const [x, y] = [box.x + (box.width - width) / 2, box.y + (box.height - height) / 2]
  surface.drawImage(picture, x, y, width, height)
  surface.restore()
}

/**
 * Turns the drawing into a file and empties it. The extension of the name decides between JPEG and
 * PNG.
 */
export const exportPicture = ({ canvas }: Surface, name: string) =>
  new Promise<File>((resolve, reject) =>
    canvas.toBlob(
      (blob) => {
        // An iPhone keeps the memory of used canvases for a while, and soon allows no more of them.
        Object.assign(canvas, { width: 0, height: 0 })
        if (blob) resolve(new File([blob], name, { type: blob.type }))
        else reject(new Error('图片生成失败'))
      },
      name.endsWith('.png') ? 'image/png' : 'image/jpeg',
      0.92,
    ),
  )
