/*
 * Offers the CRM package; on iOS, the button leads to the store.
 */
import { crmPackageUrl, crmStoreUrl } from '@/hybrid/shared/settings'
import { leaveFor } from './leave'
import { offerOtherApp } from './otherApp'

offerOtherApp(crmPackageUrl, () => leaveFor(crmStoreUrl))
