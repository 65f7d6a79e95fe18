/*
 * Builds the desktop home page: frame, banners and blocks first, then the links of the header and
 * the form for a free trial. The blocks must exist before a link can glide to one. The form lies
 * in a layer with a mask, and both are shown and hidden together.
 */
import { all, byId, onSubmit, onTap, valueOf } from '@/hybrid/shared/dom'
import { message } from '@/hybrid/shared/message'
import { phoneField } from '@/hybrid/shared/phoneField'
import { showBlocks } from '../blocks'
import { showBanners } from '../carousel'
import * as home from '../content/home'
import { glideToBlock } from '../scrolling'
import { setShown, showHome } from '../site'
import { hasName, hasPhone, sendTrial } from '../trial'
import { desktopFrame } from './frame'

const headerRems = 5
/** How long the page takes to scroll to each block that the header names, in milliseconds. */
const durations: Record<string, number> = {
  '#nav2': 1000,
  '#nav3': 1000,
  '#nav10': 2000,
  '#nav11': 2000,
}

desktopFrame('mobile.html')
showBanners(home.banners, 1000)
// The order here is the order on the page, whatever the numbers say: the cases are nav11 but come
// before nav9 and nav10.
showBlocks({
  nav2: home.platform,
  nav3: home.projects,
  nav4: home.courses,
  nav5: home.questionBank,
  nav6: home.operations,
  nav7: home.technology,
  nav11: home.cases,
  nav9: home.process,
  nav10: home.models,
})

for (const link of all<HTMLAnchorElement>('nav a[href^="pc.html"]'))
  link.addEventListener('click', (event) => {
    // The links name this very page, so following one would jump or load it again instead of
    // gliding.
    event.preventDefault()
    // A hash that the header uses needs an entry in `durations`, because glideTo divides by it.
    if (link.hash) glideToBlock(link.hash.slice(1), headerRems, durations[link.hash]!)
    else showHome()
  })

const showTrial = (isShown: boolean) => setShown(isShown, 'trial', 'trial-mask')
const accept = (field: string, isRight: boolean) => (byId(`${field}-error`).hidden = isRight)

phoneField('phone')
onTap('try', () => showTrial(true))
onTap('cancel', () => showTrial(false))
// While the visitor types, only an empty field counts as wrong. A phone number that is still too
// short is not marked until the form is submitted.
for (const field of ['name', 'phone'])
  byId(field).addEventListener('input', () => accept(field, valueOf(field) !== ''))
onSubmit('trial', async () => {
  // Both fields are checked before anything is sent, so that both errors can show at once.
  accept('name', hasName())
  accept('phone', hasPhone())
  if (hasName() && hasPhone()) await sendTrial(() => showTrial(false), message)
})
