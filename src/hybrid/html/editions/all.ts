/*
 * Shows the current editions, or the previous ones while that list is empty.
 */
import { currentEditions, previousEditions } from './editions'
import { showEditions } from './showEditions'

showEditions(currentEditions.length > 0 ? currentEditions : previousEditions)
