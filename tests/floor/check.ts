import { floor } from '../../build/floor'
import { tooNewInBuild } from './inBuild'
import { hasWayRound } from './waysRound'

/**
 * Fails if a build needs more than the oldest supported engines have. The build is a folder with
 * source maps.
 */
const faults = tooNewInBuild(process.argv[2]!).filter((finding) => !hasWayRound(finding))
if (faults.length > 0) {
  console.error(`Newer than Chromium ${floor.chromium} or iOS ${floor.ios}:`)
  for (const line of new Set(faults.map(({ feature, place }) => `  ${feature}  in ${place}`)))
    console.error(line)
  console.error(
    'Do without, fill it (src/fills), or name its way round (tests/floor/waysRound.ts).',
  )
  process.exit(1)
}
