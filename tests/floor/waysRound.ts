import { filled } from '../../build/floor'
import type { Finding } from './inBuild'

/** The features that may be used although they are newer than the floor, and where. */
const waysRound: [features: string[], place: RegExp][] = [
  // The code checks for these before it uses them.
  [Object.keys(filled), /^index\.html$/],
  [['navigator.locks'], /^src\/(platform\/storage\/|store\/actions\/renew)/],
  [['navigator.storage'], /^src\/(platform\/files\/folders|domain\/download\/queue)/],
  [['navigator.userAgentData'], /platform\/device/],
  [['navigator.wakeLock'], /keepScreenOn/],
  [['navigation'], /platform\/pages\/travel|vue-router/],
  [['document.startViewTransition'], /vue-router/],
  [['trustedTypes', 'MathMLElement', '.requestIdleCallback', '.cancelIdleCallback'], /@vue\//],
  [['ManagedMediaSource', 'SharedArrayBuffer', 'crypto.randomUUID'], /hls\.js/],
  // If this fails, the player fills the window by itself.
  [
    ['.requestFullscreen', 'document.exitFullscreen', 'document.fullscreenElement'],
    /screen\/fullScreen/,
  ],

  // These are not the browser's, but names of our own, of a plug-in or of a package.
  [['.deliveryType', '.dispose', '.drop', '.fullScreen', '.install', '.take'], /^src\//],
  [['.lockOrientation', '.unlockOrientation'], /screen\/fullScreen|start\/launch/],
  [['.displayName', '.install'], /@vue\//],
  [['.audioTracks', '.presentationTime'], /hls\.js/],
  [['.loading', '.resize'], /vant\/|ClassTabs/],

  // `src/fills/containers.ts` measures these itself.
  [['container-type'], /\.(picture|barrage|school-mark)$/],
  [['@container'], /width<90px/],
  // Without it, the width is `auto`, which only differs by the rounding.
  [['round()'], /banners$/],
  // Finishing touches and savings. Everything can be seen and done without them.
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
