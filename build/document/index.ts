import type { Plugin } from 'vite'
import { firstTab } from './firstTab.ts'
import { installable } from './installable.ts'
import { olderEngines } from './olderEngines.ts'
import { sheetsLast } from './sheetsLast.ts'
import { stillPicture } from './stillPicture.ts'

/**
 * All pages share one document, `index.html`, which has to show something before any file of the
 * app has arrived. So its parts stand in the order in which a phone needs them: the check whether
 * the engine can run the app, the code to download at once, and the start screen. The style sheets
 * follow, because nothing after a pending style sheet is drawn. The picture of the last visit needs
 * its styles, so it comes last.
 */
export const oneDocument = (): Plugin[] => [
  installable(),
  olderEngines(),
  firstTab(),
  sheetsLast(),
  stillPicture(),
]
