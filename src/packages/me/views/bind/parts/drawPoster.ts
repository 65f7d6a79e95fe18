/*
 * Draws a poster with a QR code and two lines of text, and exports it as a picture. Later shapes
 * cover earlier ones, so the background comes first, then the white box, then the code.
 */
import { loadPicture } from '@/domain/poster/pictures'
import { qrCodePicture } from '@/domain/poster/qrCode'
import { createSurface, drawPicture, exportPicture, fillBox } from '@/domain/poster/surface'

const [width, height, pixelsOfUnit] = [343, 369, 3]

/**
 * Draws the code of the school's official account on a green background, with a line that says what
 * to do.
 */
export async function drawPoster(qrcodeText: string) {
  // Text drawn before the fonts are ready would keep a fallback font.
  const [code] = await Promise.all([loadPicture(qrCodePicture(qrcodeText)), document.fonts.ready])
  if (!code) throw new Error('图片生成失败')

  const surface = createSurface(width, height, pixelsOfUnit)
  fillBox(surface, { x: 0, y: 0, width, height, radius: 16 }, '#1fc16b', '#058a5c')
  // The box is centred, as 62 + 219 + 62 = 343. The code inside leaves a white margin of 10 on
  // each side.
  fillBox(surface, { x: 62, y: 62, width: 219, height: 219, radius: 14 }, '#fff')
  // Without smoothing, the edges of the code's squares stay sharp when it is scaled.
  surface.imageSmoothingEnabled = false
  drawPicture(surface, code, { x: 72, y: 72, width: 199, height: 199 })

  const { fontFamily } = getComputedStyle(document.body)
  surface.fillStyle = '#fff'
  surface.textAlign = 'center'
  surface.font = `600 19px ${fontFamily}`
  surface.fillText('绑定公众号，享督学服务', width / 2, 318)
  surface.font = `13px ${fontFamily}`
  surface.fillText('微信扫一扫，关注即可绑定', width / 2, 343)
  return exportPicture(surface, '绑定公众号.png')
}
