/*
 * Draws a bargain poster of 597 by 850 and returns it as a picture file. Pictures, code and
 * figures are loaded before the surface is made; then the layers go on from back to front: ground,
 * card, photo, texts and code.
 */
import { drawText, loadFigures, lookWithin } from '@/domain/poster/lettering'
import { loadPicture } from '@/domain/poster/pictures'
import { colours } from '@/domain/poster/PosterCanvas'
import { loadCode } from '@/domain/poster/qrCode'
import { createSurface, drawPicture, exportPicture, fillBox } from '@/domain/poster/surface'
import { refusal } from '@/request/outcome/failure'
import type { Id } from '@/store/types'
import { priceText } from '@/util/money'

interface Words {
  title: string
  price: Id
  /** Stands before the price. */
  label: string
  /** Stands below the price. */
  line: string
}

const whole = { x: 0, y: 0, width: 597, height: 850 }
const card = { x: 32, y: 104, width: 533, height: 714, radius: 28 }
const photo = { x: 88, y: 128, width: 420, height: 420, radius: 20 }
const codeBox = { x: 376, y: 628, width: 166, height: 166 }

/** Draws the poster of a bargain, with the link on which friends can help. */
export async function activityCanvas(
  addresses: [ground: string, picture: string],
  { title, price, label, line }: Words,
  link: string,
) {
  // The results keep the order of the addresses, ground first.
  const [ground, picture] = await Promise.all(addresses.map(loadPicture))
  const code = await loadCode(link)
  // A poster without its code could not lead friends to the bargain, so this ends the drawing. A
  // missing ground or photo does not.
  if (!code) throw refusal('海报二维码生成失败！')
  await loadFigures()
  const surface = createSurface(whole.width, whole.height, 2)

  if (ground) drawPicture(surface, ground, whole)
  else fillBox(surface, whole, colours.from, colours.to)
  const call = { size: 38, weight: 700, color: '#fff', align: 'center' } as const
  drawText(surface, '就差你这一刀了', whole.width / 2, 68, call)
  fillBox(surface, card, '#fff')
  // Without a photo its place stays blank, since the texts below have fixed positions.
  if (picture) drawPicture(surface, picture, photo)
  drawText(surface, title, 60, 592, {
    size: 28,
    weight: 700,
    color: colours.ink,
    width: 477,
    lines: 2,
  })

  // `drawText` returns the width of the label, which decides where the price starts.
  const before = drawText(surface, label, 60, 690, { size: 24, color: colours.price })
  const figures = { size: 56, weight: 600, figures: true, color: colours.price }
  const shown = `￥${priceText(price)}`
  // Keeps the price clear of the code. With a label 72 wide, the price starts at 64 + 72 = 136 and
  // may take 376 - 70 - 72 = 234, so it ends at 370 at the latest, 6 before the code box.
  const look = lookWithin(surface, codeBox.x - 70 - before, [shown], figures)
  drawText(surface, shown, 64 + before, 690, look)
  // Ends at 60 + 310 = 370 as well, for the same reason.
  drawText(surface, line, 60, 734, { size: 23, color: colours.ink, width: 310 })
  drawText(surface, '长按识别二维码 帮我砍一刀', 60, 780, { size: 21, color: colours.hint })
  drawPicture(surface, code, codeBox, 'contain')
  return exportPicture(surface, '砍价海报.jpg')
}
