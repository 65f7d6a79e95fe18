import { fillSlots } from '@/hybrid/shared/dom'
import { decoded, queryValue } from '@/hybrid/shared/query'
import { developerName, servicePhone } from '@/hybrid/shared/settings'

const named = (key: string) => decoded(queryValue(key), decodeURI)

fillSlots({
  deptName: named('deptName') || '网校',
  companyName: named('companyName') || developerName,
  servicePhone,
})
