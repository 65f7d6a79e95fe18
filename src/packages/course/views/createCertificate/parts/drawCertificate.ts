import { failed, type Applicant } from '@/domain/certificate/applicant'
import { drawText, lookWithin } from '@/domain/poster/lettering'
import { createSurface, exportPicture, type Surface } from '@/domain/poster/surface'

/**
 * Measured in units of which 375 span the screen. Each unit gets enough pixels for the small print.
 */
const [width, usualHeight, pixelsOfUnit] = [375, 294, 4]
/** Space below the table for the bottom of the background's frame. */
const foot = 27
const table = { top: 137, rowHeight: 26, edges: [48, 215, 270, 327] }
const left = table.edges[0]!
const [ink, red, ruleColour] = ['#333333', '#FF3A3A', '#2922B6']

/** Without a background picture, the certificate is white. */
export async function drawCertificate(applicant: Applicant, ground?: HTMLImageElement) {
  await document.fonts.ready
  const { majorName, name, cardNumber, phoneNumber, subjectList } = applicant
  const tableEnd = table.top + (subjectList.length + 1) * table.rowHeight
  const height = Math.max(usualHeight, tableEnd + foot)
  const surface = createSurface(width, height, pixelsOfUnit)
  if (ground) drawGround(surface, ground, height)

  const title = `${new Date().getFullYear()}年${majorName}学时证明`
  drawText(surface, title, left, 59, { size: 15, weight: 700, color: red })
  const lines = [`学员姓名：${name}`, `身份证号：${cardNumber}`, `电话号码：${phoneNumber}`]
  lines.forEach((line, place) =>
    drawText(surface, line, left, 81 + place * 17, { size: 8, color: ink }),
  )

  const rows = subjectList.map((row) => [row.majorName, String(row.classHours), row.pass || '无'])
  const all = [['科目', '完成学时', '考试情况'], ...rows]
  all.forEach((cells, place) => drawRow(surface, cells, table.top + place * table.rowHeight))
  return exportPicture(surface, `${title}.png`)
}

/**
 * Stretches only the part behind the table, so that the top and bottom of the frame keep their
 * shape.
 */
function drawGround(surface: Surface, ground: HTMLImageElement, height: number) {
  const scale = ground.height / usualHeight
  const cuts = [0, table.top, usualHeight - foot, usualHeight].map((y) => y * scale)
  const places = [0, table.top, height - foot, height]
  for (const part of [0, 1, 2]) {
    const [cut, place] = [cuts[part]!, places[part]!]
    const [from, to] = [cuts[part + 1]! - cut, places[part + 1]! - place]
    surface.drawImage(ground, 0, cut, ground.width, from, 0, place, width, to)
  }
}

function drawRow(surface: Surface, cells: string[], top: number) {
  surface.strokeStyle = ruleColour
  surface.lineWidth = 0.5
  cells.forEach((text, column) => {
    const [from, to] = [table.edges[column]!, table.edges[column + 1]!]
    surface.strokeRect(from, top, to - from, table.rowHeight)
    const look = { size: 8, align: 'center', color: text === failed ? red : ink } as const
    drawText(
      surface,
      text,
      (from + to) / 2,
      top + 17,
      lookWithin(surface, to - from - 4, [text], look),
    )
  })
}
