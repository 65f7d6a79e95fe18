import { filled } from '../../build/floor'
import type { Finding } from './inBuild'

/** What is newer than the floor and may be used all the same: the features, and where. */
const waysRound: [features: string[], place: RegExp][] = [
  // Asked for before it is used.
  [Object.keys(filled), /^index\.html$/],
  [['navigator.locks'], /^src\/(platform\/storage\/|store\/actions\/renew)/],
  [['navigator.storage'], /^src\/(platform\/files\/folders|domain\/download\/queue)/],
  [['navigator.wakeLock'], /keepScreenOn/],
  [['navigation'], /platform\/pages\/travel|vue-router/],
  [['document.startViewTransition'], /vue-router/],
  [['trustedTypes', 'MathMLElement', '.requestIdleCallback', '.cancelIdleCallback'], /@vue\//],
  [['ManagedMediaSource', 'SharedArrayBuffer', 'crypto.randomUUID'], /hls\.js/],
  // Where it fails, the player fills the window by itself.
  [
    ['.requestFullscreen', 'document.exitFullscreen', 'document.fullscreenElement'],
    /screen\/fullScreen/,
  ],

  // Not the browser's: a name of our own, of a plug-in or of a package.
  [['.deliveryType', '.dispose', '.drop', '.fullScreen', '.install', '.take'], /^src\//],
  [['.lockOrientation', '.unlockOrientation'], /screen\/fullScreen|start\/launch/],
  [['.displayName', '.install'], /@vue\//],
  [['.audioTracks', '.presentationTime'], /hls\.js/],
  [['.loading', '.resize'], /vant\/|ClassTabs/],

  // Measured by `src/fills/containers.ts`.
  [['container-type'], /\.(picture|barrage|school-mark)$/],
  [['@container'], /width<90px/],
  // Without it the width is `auto`, which is the same but for the rounding.
  [['round()'], /banners$/],
  // Finishing touches and savings, without which everything can be seen and done.
  [
    [
      ':focus-visible',
      'accent-color',
      'contain-intrinsic-height',
      'content-visibility',
      'overscroll-behavior',
      'scrollbar-width',
      'text-wrap',
    ],
    /./,
  ],
]

export const hasWayRound = ({ feature, place, getsFills }: Finding) =>
  (getsFills && feature in filled) ||
  waysRound.some(([features, where]) => features.includes(feature) && where.test(place))
