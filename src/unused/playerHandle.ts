// Operations of the player that were agreed for this client. Nothing uses them.
import type { Ref } from 'vue'
import type { BackEnd } from '@/domain/video/types'

export const unusedInPlayer = (
  play: () => void,
  backEnd: Readonly<Ref<BackEnd | null>>,
  isAli: () => boolean,
) => ({
  _play: play,
  stop: () => backEnd.value?.stop(),
  playbackRate: (rate: number) => backEnd.value?.playbackRate?.(Number(rate)),
  /** For the CC view alone. Takes the page's present state and turns it: true leaves full screen. */
  setFullScreen: (isOn: boolean) => isAli() || backEnd.value?.toggleFullScreen(!isOn),
})
