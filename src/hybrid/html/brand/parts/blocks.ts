import { byId, element } from '@/hybrid/shared/dom'
import type { Block, Point } from './content/types'

/** Fills the column of the page. The keys are the ids that the navigation links to. */
export function showBlocks(blocks: Record<string, Block>) {
  for (const [id, { title, lead, points }] of Object.entries(blocks))
    byId('blocks').append(
      element(
        'section',
        { id, className: 'block' },
        element('h2', {}, title),
        element('p', { className: 'lead' }, lead),
        element('ul', {}, ...points.map(cardOf)),
      ),
    )
}

function cardOf({ title, text, picture, link }: Point) {
  const card = element(
    'li',
    {},
    element('div', { className: picture ? 'tile' : 'step' }, picture ? lazyPicture(picture) : ''),
    element('h3', {}, title),
    element('p', {}, text),
  )
  if (link)
    card.append(element('a', { href: link, target: '_blank', rel: 'noopener' }, '点击跳转 >'))
  return card
}

/** Loads the picture when it comes into view, and then fades it in. */
function lazyPicture(src: string) {
  const picture = element('img', { className: 'lazy', loading: 'lazy', alt: '', src })
  picture.addEventListener('load', () => picture.classList.add('loaded'))
  return picture
}
