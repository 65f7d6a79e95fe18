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
  /** Only for the CC view. Takes the present state and switches it: true leaves full screen. */
  setFullScreen: (isOn: boolean) => isAli() || backEnd.value?.toggleFullScreen(!isOn),
})
