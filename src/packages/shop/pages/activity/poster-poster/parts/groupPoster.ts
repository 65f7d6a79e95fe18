/*
 * Draws a group's poster on a surface of 750 by 1190 and exports it as a picture. The background,
 * the product's picture and the code for the link are loaded together and checked before anything
 * is drawn. The background goes first, because each later drawing lies on top of it.
 */
import { config } from '@/config'
import { groupSize } from '@/domain/promotion/groupBuy/groupSize'
import { dataPicture } from '@/domain/shop/share/dataPicture'
import { drawText, loadFigures, lookWithin } from '@/domain/poster/lettering'
import { loadPicture } from '@/domain/poster/pictures'
import { loadCode } from '@/domain/poster/qrCode'
import { createSurface, drawPicture, exportPicture } from '@/domain/poster/surface'
import { refusal } from '@/request/outcome/failure'
import { priceText } from '@/util/money'
import type { CombinationPink } from '@/domain/promotion/groupBuy/calls'
import { titleLines } from './titleLines'

const whole = { x: 0, y: 0, width: 750, height: 1190 }
/** The margin on each side of the title. */
const edge = 44

/**
 * Draws the poster that looks for a group's missing members. Rejects with a reason to show the
 * learner.
 */
export async function groupPoster({ storeCombination, count }: CombinationPink, link: string) {
  const { image = '', title, price, otPrice, people } = storeCombination
  const [ground, picture, code] = await Promise.all([
    loadPicture(`${config.cdnUrl}/static/images/canbj.png`),
    dataPicture(image).then(loadPicture),
    loadCode(link),
  ])
  // A loader can also resolve without a picture, so each result is checked and turned into a
  // message of its own.
  if (!code) throw refusal('海报二维码生成失败！')
  if (!ground || !picture) throw refusal('无法获取图片信息')

  // Must come before the price, which is fitted and drawn with these figures.
  await loadFigures()
  const surface = createSurface(whole.width, whole.height)
  const write = (text: string, x: number, y: number, size: number, color: string) =>
    drawText(surface, text, x, y, { size, color, align: 'center' })

  drawPicture(surface, ground, whole)
  const lines = titleLines(title ?? '')
  const look = { size: 36, color: '#282828', align: 'center' } as const
  // The title may be 750 - 2 * 44 = 662 wide. All its lines share one look, and they follow each
  // other 40 apart, from 60 downwards.
  const fitting = lookWithin(surface, whole.width - 2 * edge, lines, look)
  lines.forEach((line, place) => drawText(surface, line, 375, 60 + place * 40, fitting))
  drawPicture(surface, picture, { x: 150, y: 350, width: 450, height: 450 })
  drawPicture(surface, code, { x: 300, y: 950, width: 140, height: 140 })
  // The background already has the currency sign on its left and the label of the group's size on
  // its right.
  const cost = String(priceText(price))
  const figures = { ...look, size: 72, weight: 600, figures: true, color: '#fc4141' }
  // Centred on 250 with a width of 200, the price keeps between 150 and 350.
  drawText(surface, cost, 250, 210, lookWithin(surface, 200, [cost], figures))
  write(groupSize(people), 538, 198, 32, '#FFFFFF')
  // The former price appears only if it is higher. Otherwise `former` is falsy and is filtered
  // out, so the gap stands only between two facts.
  const former = Number(otPrice) > Number(price) && `原价：￥${priceText(otPrice)}`
  const facts = [former, count && `还差 ${count}人 拼团成功`]
  write(facts.filter(Boolean).join('   '), 375, 275, 26, '#3F3F3F')
  return exportPicture(surface, '拼团海报.jpg')
}
