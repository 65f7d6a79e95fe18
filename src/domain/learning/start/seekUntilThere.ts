import type { PlayerHandle } from '@/domain/video/types'

const repeats = 4
const interval = 200

/** A player that is still setting up may miss a seek, so it is repeated while the video lags behind. */
export function seekUntilThere(
  player: Pick<PlayerHandle, 'seek'>,
  target: number,
  position: () => number,
) {
  const seek = (left: number) => {
    player.seek(target)
    if (left > 0) setTimeout(() => position() < target && seek(left - 1), interval)
  }
  seek(repeats)
}
