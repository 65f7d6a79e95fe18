/*
 * Builds the phone page about the school. Unlike the desktop page, it includes the team and plays
 * the film in the page itself, without a dialog.
 */
import { byId, fillSlots } from '@/hybrid/shared/dom'
import { showBlocks } from '../blocks'
import {
  enterprise,
  introduction,
  qualifications,
  team,
  timeline,
  videos,
  welcome,
} from '../content/about'
import { mobileFrame } from './frame'

mobileFrame('about.html')
fillSlots({ welcomeTitle: welcome.title, welcomeText: welcome.text })
showBlocks({ introduction, enterprise, team, timeline, qualifications })
// Without an address, the film gets no controls either.
if (videos.introduction) Object.assign(byId('film'), { src: videos.introduction, controls: true })
