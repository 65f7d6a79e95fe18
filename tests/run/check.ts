/*
 * Starts the quick checks together, then reports them in their order.
 */
import { quickChecks } from './quickChecks'
import { count, endWithCount } from './tally'

for (const check of quickChecks()) count(await check)
endWithCount()
