/*
 * Provides the vendor's player in the form that a session expects. `loadVendor` must succeed
 * first, because `vendorPlayer` builds the player from what the script put on the window. The
 * vendor's object is returned itself, so the session calls its methods directly.
 */
import { element } from '@/hybrid/shared/dom'
import { webPlayerHash, webPlayerUrl } from '@/hybrid/shared/settings'
import type { PlayerReports, WebPlayer } from './types'

type VendorPlayer = WebPlayer & { on(report: string, listener: () => void): void }

/** What the vendor's script adds to the window. */
interface Vendor {
  Aliplayer: new (options: object, created: () => void) => VendorPlayer
  AliPlayerComponent: Record<'RateComponent' | 'QualityComponent' | 'MemoryPlayComponent', unknown>
}

interface Video {
  videoId: string
  playAuth?: string
  cover: string
  startSecond: number
}

/**
 * Loads the vendor's script, but only if it matches the checksum in the build's settings. Resolves
 * with undefined if that fails.
 */
export function loadVendor() {
  return new Promise<Vendor | undefined>((resolve) => {
    const scope = window as Partial<Vendor>
    const found = () =>
      scope.Aliplayer && scope.AliPlayerComponent ? (scope as Vendor) : undefined
    // A script that is already there is used again. Without an address or a checksum nothing is
    // loaded, and the result is undefined.
    if (found() || !webPlayerUrl || !webPlayerHash) return resolve(found())
    const script = element('script', {
      src: webPlayerUrl,
      integrity: webPlayerHash,
      crossOrigin: 'anonymous',
    })
    // Both events lead to the same check, so a script that loads but does not add both names also
    // gives undefined. The promise does not reject when the load fails.
    for (const end of ['load', 'error']) script.addEventListener(end, () => resolve(found()))
    document.head.append(script)
  })
}

export function vendorPlayer(
  { Aliplayer, AliPlayerComponent }: Vendor,
  area: HTMLElement,
  { videoId, playAuth, cover, startSecond }: Video,
  on: PlayerReports,
): WebPlayer {
  const { RateComponent, QualityComponent, MemoryPlayComponent } = AliPlayerComponent
  const resume = [true, () => startSecond]
  // The height is worked out once, from the window's width at this moment: 375 pixels give 375 ×
  // 420 / 750 = 210.
  const player = new Aliplayer(
    {
      id: area.id,
      width: '100%',
      height: `${(innerWidth * 420) / 750}px`,
      vid: videoId,
      playauth: playAuth,
      cover,
      autoplay: true,
      isLive: false,
      components: [
        { name: 'RateComponent', type: RateComponent },
        { name: 'QualityComponent', type: QualityComponent },
        { name: 'MemoryPlayComponent', type: MemoryPlayComponent, args: resume },
      ],
    },
    () => area.classList.add('vendor'),
  )
  // The reports have the same names as the handlers. These are passed without their object, so
  // they must not use `this`.
  for (const report of ['ready', 'play', 'pause', 'error'] as const) player.on(report, on[report])
  return player
}
