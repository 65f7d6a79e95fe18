/*
 * Shows each edition twice, as a QR code and as a link with a copy button, and lets the visitor
 * switch between the two views. Both are built at the start, so switching only hides one and shows
 * the other.
 */
import { byId, element, onTap } from '@/hybrid/shared/dom'
import { message } from '@/hybrid/shared/message'
import { qrCode } from '@/hybrid/shared/qrCode'
import { writeClipboard } from '@/platform/clipboard'
import type { Edition } from './editions'

const codeSide = 120

export function showEditions(list: Edition[]) {
  const [codes, links] = [byId('codes'), byId('links')]
  codes.append(...list.map(codeOf))
  links.append(...list.map(linkOf))
  onTap('mode', () => {
    codes.hidden = !codes.hidden
    // Follows from the line above, so exactly one view shows after each tap.
    links.hidden = !codes.hidden
    // The button names the view that it leads to, not the present one.
    byId('mode').textContent = codes.hidden ? '切换为二维码模式' : '切换为链接模式'
  })
}

const codeOf = ({ name, url }: Edition) =>
  element(
    'figure',
    {},
    element('img', { src: qrCode(url), alt: '二维码', width: codeSide, height: codeSide }),
    element('figcaption', {}, name),
  )

const linkOf = ({ name, url }: Edition) =>
  element(
    'li',
    {},
    element('a', { href: url }, name),
    element('button', { className: 'button quiet', onclick: () => copy(url) }, '一键复制'),
  )

/**
 * Handles the failure too, since the browser may refuse access to the clipboard.
 */
const copy = (url: string) =>
  writeClipboard(url).then(
    () => message('复制成功'),
    () => message('复制失败'),
  )
