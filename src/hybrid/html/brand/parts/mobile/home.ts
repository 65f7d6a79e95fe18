/*
 * Builds the home page for phones: frame, banners and blocks, then the menu, the links within the
 * page and the form for a free trial. The menu and the form are both layers, opened and closed
 * through showLayer. Problems with the form appear as a short toast, not beside the fields.
 */
import { all, onSubmit, onTap } from '@/hybrid/shared/dom'
import { message } from '@/hybrid/shared/message'
import { phoneField } from '@/hybrid/shared/phoneField'
import { showBlocks } from '../blocks'
import { showBanners } from '../carousel'
import * as home from '../content/home'
import { glideToBlock, lockScrolling } from '../scrolling'
import { setShown, showHome } from '../site'
import { hasName, hasPhone, sendTrial } from '../trial'
import { mobileFrame } from './frame'

/**
 * Room for the header above a block. With a root font size of 20px, this is 65px.
 */
const headerRems = 3.25

/** Stays for a second, besides the time to fade in and out. */
const toast = (text: string) => message(text, 1200)

function showLayer(id: 'menu' | 'trial', isShown: boolean) {
  // The page behind must not scroll while a layer is open, so the lock changes together with the
  // layer.
  lockScrolling(isShown)
  setShown(isShown, id, `${id}-mask`)
}

mobileFrame('pc.html')
showBanners(home.banners)
showBlocks({
  nav2: home.channels,
  nav3: home.platform,
  nav4: home.courses,
  nav5: home.questionBank,
  nav6: home.services,
  nav7: home.operations,
  nav8: home.technology,
  nav9: home.cases,
  nav10: home.process,
  nav11: home.models,
})

onTap('open-menu', () => showLayer('menu', true))
// The menu's back button and its items close it too, like the mask.
for (const id of ['menu', 'menu-mask']) onTap(id, () => showLayer('menu', false))
// Matches only links that begin with a hash, so the links of the cases still open their own sites.
for (const link of all<HTMLAnchorElement>('a[href^="#"]'))
  link.addEventListener('click', (event) => {
    event.preventDefault()
    // No block has the id nav1. It stands for the top of the page.
    if (link.hash === '#nav1') showHome()
    else glideToBlock(link.hash.slice(1), headerRems, 500)
  })

phoneField('phone')
onTap('try', () => showLayer('trial', true))
onTap('cancel', () => showLayer('trial', false))
onSubmit('trial', () => {
  // Reports one problem at a time, the name first, and sends nothing until both fields pass.
  if (!hasName()) return toast('请输入你的姓名')
  if (!hasPhone()) return toast('请输入正确的手机号')
  return sendTrial(() => showLayer('trial', false), toast)
})
