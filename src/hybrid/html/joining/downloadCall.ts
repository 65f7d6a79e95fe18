/*
 * Offers the call package; on iOS, the title says there is none.
 */
import { fillSlots } from '@/hybrid/shared/dom'
import { callPackageUrl } from '@/hybrid/shared/settings'
import { offerOtherApp } from './otherApp'

offerOtherApp(callPackageUrl, () => fillSlots({ title: '呼叫中心暂未开放 iOS 版' }))
