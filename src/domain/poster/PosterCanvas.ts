import type { Id } from '@/store/types'
import { drawText, loadMoneySign } from './lettering'
import { loadPicture } from './pictures'
import { qrCodePicture } from './qrCode'
import { createSurface, drawPicture, exportPicture, fillBox, type Surface } from './surface'

type Address = string | null | undefined

/** A picture is the same in every theme, and outlives it. */
export const colours = {
  from: '#3a9be8',
  to: '#1f35cc',
  ink: '#1f2637',
  hint: '#687084',
  price: '#ff3a3a',
}

const whole = { x: 0, y: 0, width: 750, height: 1190 }
const card = { x: 40, y: 50, width: 670, height: 1090, radius: 32 }
const photo = { x: 70, y: 80, width: 610, height: 610, radius: 20 }
const codeBox = { x: 440, y: 870, width: 240, height: 240 }

/**
 * Draws the poster of a course or a product. A picture that does not come is replaced by a drawn
 * one: the code by the QR code of `link`.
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
  await loadMoneySign()
  const surface = createSurface(whole.width, whole.height)

  if (ground) drawPicture(surface, ground, whole)
  else fillBox(surface, whole, colours.from, colours.to)
  fillBox(surface, card, '#fff')
  drawPhoto(surface, picture, name)
  drawText(surface, name, 70, 765, {
    size: 38,
    weight: 700,
    color: colours.ink,
    width: 610,
    lines: 2,
  })
  drawPrices(surface, price, otPrice)
  drawText(surface, '长按识别二维码 查看详情', 70, 1085, { size: 26, color: colours.hint })
  if (code) drawPicture(surface, code, codeBox, 'contain')
  return exportPicture(surface, '分享海报.jpg')
}

/** The cover of a course is wide: all of it shows, on the ground that stands in for a missing one. */
function drawPhoto(surface: Surface, picture: HTMLImageElement | undefined, name: string) {
  if (picture) {
    fillBox(surface, photo, '#eef4ff', '#dbe8ff')
    return drawPicture(surface, picture, photo, 'contain')
  }
  fillBox(surface, photo, colours.from, colours.to)
  drawText(surface, name, 125, 320, { size: 56, weight: 700, color: '#fff', width: 500, lines: 3 })
}

function drawPrices(surface: Surface, price: Id, otPrice: Id | undefined) {
  drawText(surface, `￥${price}`, 68, 955, { size: 68, weight: 700, color: colours.price })
  if (!(Number(otPrice) > Number(price))) return
  const width = drawText(surface, `原价￥${otPrice}`, 70, 1008, { size: 28, color: colours.hint })
  fillBox(surface, { x: 70, y: 997, width, height: 2 }, colours.hint)
}
