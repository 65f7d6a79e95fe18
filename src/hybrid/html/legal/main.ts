import { fillSlots } from '@/hybrid/shared/dom'
import { queryValue } from '@/hybrid/shared/query'
import { developerName, servicePhone } from '@/hybrid/shared/settings'
import { decoded } from '@/util/decoded'

const named = (key: string) => decoded(queryValue(key))

fillSlots({
  deptName: named('deptName') || '网校',
  companyName: named('companyName') || developerName,
  servicePhone,
})
