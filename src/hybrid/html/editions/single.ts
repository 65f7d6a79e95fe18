/*
 * Shows the single test edition with the same views as the full list.
 */
import { singleEdition } from './editions'
import { showEditions } from './showEditions'

showEditions(singleEdition)
