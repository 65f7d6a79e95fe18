import { encode } from 'uqr'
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
