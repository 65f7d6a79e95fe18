import { encode } from 'uqr'
import { loadPicture } from './pictures'
import { createSurface } from './surface'

const pixelsOfCell = 8

/** The QR code of a text, as the address of a picture that can be shown or drawn. */
export function qrCodePicture(text: string) {
  const { size, data } = encode(text, { border: 2, ecc: 'M' })
  const surface = createSurface(size, size, pixelsOfCell)
  surface.fillStyle = '#000'
  data.forEach((row, y) => row.forEach((isDark, x) => isDark && surface.fillRect(x, y, 1, 1)))
  return surface.canvas.toDataURL()
}

/** The QR code of a text, ready to be drawn. Undefined if the text is too long. */
export async function loadCode(text: string) {
  try {
    return await loadPicture(qrCodePicture(text))
  } catch {
    return undefined
  }
}
