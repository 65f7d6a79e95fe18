import type { Plugin } from 'vite'
import { firstTab } from './firstTab.ts'
import { installable } from './installable.ts'
import { olderEngines } from './olderEngines.ts'
import { sheetsLast } from './sheetsLast.ts'
import { stillPicture } from './stillPicture.ts'

/**
 * `index.html` is the one document that all pages stand in, and it has to show something before any
 * file of the app has come. So it is put together in the order in which a phone needs it: the
 * question whether the engine can run the app, the code to fetch at once, the start screen, and only
 * then the style sheets, since nothing shows that stands behind a sheet on its way. The picture of
 * the last visit needs its styles, and comes last.
 */
export const oneDocument = (): Plugin[] => [
  installable(),
  olderEngines(),
  firstTab(),
  sheetsLast(),
  stillPicture(),
]
