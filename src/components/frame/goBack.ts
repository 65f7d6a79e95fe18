import { entryPage } from '@/pages'
import { getCurrentPages, navigateBack, switchTab } from '@/platform/pages'

/** Back from a title bar. A page that was opened as the only one leads to the home tab. */
export const goBack = () => (getCurrentPages().length > 1 ? navigateBack() : switchTab(entryPage))
