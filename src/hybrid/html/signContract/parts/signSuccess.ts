/*
 * Fits the page to its width, settles which contract the tab holds, and leaves on a tap.
 */
import { onTap } from '@/hybrid/shared/dom'
import { followWidth } from '@/hybrid/shared/rem'
import { leaveFor } from './leave'
import { turnToContract } from './signing'

followWidth()
turnToContract()
onTap('view', () => leaveFor('contract'))
