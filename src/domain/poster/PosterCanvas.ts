import type { Id } from '@/store/types'
import { priceText } from '@/util/money'
import { drawText, linesOf, loadFigures, lookWithin } from './lettering'
import { loadPicture } from './pictures'
import { qrCodePicture } from './qrCode'
import {
  createSurface,
  drawPicture,
  exportPicture,
  fillBox,
  type Box,
  type Surface,
} from './surface'

type Address = string | null | undefined

/** A picture keeps these colours in every theme, because it may be kept longer than that. */
export const colours = {
  from: '#3a9be8',
  to: '#1f35cc',
  ink: '#1f2637',
  hint: '#687084',
  price: '#ff3a3a',
}

const whole = { x: 0, y: 0, width: 750, height: 1190 }
const card = { x: 40, width: 670, radius: 36 }
/** The distance between the card's edge and its content. */
const gap = 28
const [left, width] = [card.x + gap, card.width - 2 * gap]

/** The cover of a course is wide, which leaves room for larger text and a larger code. */
const wide = { title: 46, price: 88, hint: 28, code: 290 }
const square = { title: 38, price: 68, hint: 25, code: 226 }

/**
 * Draws the poster of a course or a product. If a picture does not load, a drawn one replaces it,
 * and the code is replaced by the QR code of `link`.
 */
export async function PosterCanvas(
  addresses: [ground: Address, picture: Address, code: Address],
  name: string,
  price: Id,
  otPrice: Id | undefined,
  link: string,
): Promise<File> {
  const [ground, picture, givenCode] = await Promise.all(addresses.map(loadPicture))
  const code = givenCode ?? (await loadPicture(qrCodePicture(link)))
  await loadFigures()
  const surface = createSurface(whole.width, whole.height)
  if (ground) drawPicture(surface, ground, whole)
  else fillBox(surface, whole, colours.from, colours.to)

  const shape = picture ? picture.height / picture.width : 0
  const photoHeight = width * Math.min(Math.max(shape, 0.56), 1)
  const sizes = shape > 0.8 ? square : wide
  const title = { size: sizes.title, weight: 700, color: colours.ink, width, lines: 2 }
  // Backgrounds have texts above and below a wide photo. With a square photo, the card covers them.
  const lines = sizes === wide ? linesOf(surface, name, title).length : 2
  const titleHeight = lines * sizes.title * 1.4
  const height = photoHeight + titleHeight + sizes.code + 4 * gap
  const top = (whole.height - height) / 2
  fillBox(surface, { ...card, y: top, height }, '#fff')

  const photo = { x: left, y: top + gap, width, height: photoHeight, radius: 20 }
  drawPhoto(surface, photo, picture, name)
  const titleTop = photo.y + photoHeight + gap
  drawText(surface, name, left, titleTop + sizes.title, title)

  const foot = titleTop + titleHeight + gap
  const codeBox = { x: left + width - sizes.code, y: foot, width: sizes.code, height: sizes.code }
  if (code) drawPicture(surface, code, codeBox, 'contain')
  drawPrices(surface, foot, sizes, price, otPrice)
  const hint = { size: sizes.hint, color: colours.hint }
  const hintAt = foot + sizes.code - 16
  drawText(surface, '长按识别二维码', left, hintAt - sizes.hint * 1.5, hint)
  drawText(surface, '查看详情', left, hintAt, hint)
  return exportPicture(surface, '分享海报.jpg')
}

function drawPhoto(
  surface: Surface,
  box: Box,
  picture: HTMLImageElement | undefined,
  name: string,
) {
  if (picture) return drawPicture(surface, picture, box)
  fillBox(surface, box, colours.from, colours.to)
  const [x, y] = [box.x + 50, box.y + box.height / 2 - 30]
  drawText(surface, name, x, y, { size: 56, weight: 700, color: '#fff', width: 500, lines: 2 })
}

function drawPrices(
  surface: Surface,
  top: number,
  { price: size, hint, code }: typeof wide,
  price: Id,
  otPrice: Id | undefined,
) {
  const text = Number(price) === 0 && price !== '' ? '免费' : `￥${priceText(price)}`
  const look = { size, weight: 600, figures: true, color: colours.price }
  const y = top + size * 0.9
  drawText(surface, text, left, y, lookWithin(surface, width - code - gap, [text], look))
  if (!(Number(otPrice) > Number(price))) return
  const former = { size: hint, color: colours.hint }
  const length = drawText(surface, `原价￥${priceText(otPrice)}`, left, y + hint * 2, former)
  fillBox(surface, { x: left, y: y + hint * 1.65, width: length, height: 2 }, colours.hint)
}
