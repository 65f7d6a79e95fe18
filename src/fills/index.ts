// Functions that older engines lack. Only those engines download this file, before the app runs:
// see `build/document/olderEngines.ts`.
import 'core-js/modules/es.array.at'
import 'core-js/modules/es.array.find-last'
import 'core-js/modules/es.array.find-last-index'
import 'core-js/modules/es.array.to-reversed'
import 'core-js/modules/es.array.to-sorted'
import 'core-js/modules/es.array.to-spliced'
import 'core-js/modules/es.array.with'
import 'core-js/modules/es.object.has-own'
import 'core-js/modules/es.string.at-alternative'
import 'wicg-inert'
import { fillAbortSignal } from './abortSignal'
import { measureContainers } from './containers'

fillAbortSignal()
if (!CSS.supports('width', '1cqw')) measureContainers()

delete document.documentElement.dataset.unfit
