/*
 * Builds the desktop page about the school and runs the dialog for its film. The film gets its
 * address when the dialog opens and loses it when the dialog closes, so it does not load before it
 * is asked for.
 */
import { all, byId, fillSlots, onTap } from '@/hybrid/shared/dom'
import { showBlocks } from '../blocks'
import {
  enterprise,
  introduction,
  qualifications,
  timeline,
  videos,
  welcome,
} from '../content/about'
import { glideToBlock } from '../scrolling'
import { setShown } from '../site'
import { desktopFrame } from './frame'

const film = byId<HTMLVideoElement>('film')

desktopFrame('about-mobile.html')
fillSlots({ welcomeTitle: welcome.title, welcomeText: welcome.text })
showBlocks({ introduction, enterprise, timeline, qualifications })
if (videos.loop) byId<HTMLVideoElement>('loop').src = videos.loop

// This link leads to the present page.
all('nav a[href="about.html"]')[0]!.removeAttribute('href')
onTap('down', () => glideToBlock('introduction', 5, 500))
onTap('play', () => {
  // Without an address the dialog still opens, but the film has no controls.
  film.controls = Boolean(videos.introduction)
  if (videos.introduction) film.src = videos.introduction
  setShown(true, 'film-dialog')
})
onTap('close', () => {
  // Removing the address does not stop a film that is playing. Only load() makes the element let
  // go of it.
  film.removeAttribute('src')
  film.load()
  setShown(false, 'film-dialog')
})
