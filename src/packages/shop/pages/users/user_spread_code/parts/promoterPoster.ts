/*
 * Composes the promoter's poster as a picture file. The background and the code for the link load
 * side by side, and both must be there before anything is drawn. If both are missing, the code's
 * message is the one shown.
 */
import { drawText } from '@/domain/poster/lettering'
import { loadPicture } from '@/domain/poster/pictures'
import { loadCode } from '@/domain/poster/qrCode'
import { createSurface, drawPicture, exportPicture } from '@/domain/poster/surface'
import { refusal } from '@/request/outcome/failure'

const whole = { x: 0, y: 0, width: 750, height: 1190 }
const writing = { size: 28, color: '#000', width: 400 }

/** Draws a promoter's code and name on a background. Rejects with a reason to show the learner. */
export async function promoterPoster(background: string, link: string, nickname: string) {
  const [ground, code] = await Promise.all([loadPicture(background), loadCode(link)])
  if (!code) throw refusal('海报二维码生成失败！')
  if (!ground) throw refusal('无法获取图片信息')

  const surface = createSurface(whole.width, whole.height)
  // The background covers the whole surface, so it has to be drawn before the code and the texts.
  drawPicture(surface, ground, whole)
  drawPicture(surface, code, { x: 110, y: 925, width: 140, height: 140 })
  // The text starts 20 to the right of the code, which ends at 110 + 140 = 250. With a width of
  // 400 it ends by 670, inside the 750 of the poster.
  drawText(surface, nickname, 270, 980, writing)
  drawText(surface, '邀请您加入', 270, 1020, writing)
  return exportPicture(surface, '分销海报.jpg')
}
