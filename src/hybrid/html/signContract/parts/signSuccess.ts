import { onTap } from '@/hybrid/shared/dom'
import { followWidth } from '@/hybrid/shared/rem'
import { leaveFor } from './leave'

followWidth()
onTap('view', () => leaveFor('contract'))
