/*
 * Searches a production build; if building fails, both steps count as failed.
 */
import { buildApp } from './app'
import { checkFloor } from './checkFloor'
import { count, endWithCount } from './tally'

const app = buildApp('production')
for (const step of [app, checkFloor(app)]) count(await step)
endWithCount()
