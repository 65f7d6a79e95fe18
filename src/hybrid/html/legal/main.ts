import { fillSlots } from '@/hybrid/shared/dom'
import { queryValue } from '@/hybrid/shared/query'
import { developerName, servicePhone } from '@/hybrid/shared/settings'
import { decoded } from '@/util/decoded'

// Inside the app, the title bar already shows this heading.
if (window !== window.parent) document.querySelector('h1')!.remove()

const named = (key: string) => decoded(queryValue(key))

fillSlots({
  deptName: named('deptName') || '网校',
  companyName: named('companyName') || developerName,
  servicePhone: named('servicePhone') || servicePhone,
})
