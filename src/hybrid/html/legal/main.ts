import { fillSlots } from '@/hybrid/shared/dom'
import { queryValue } from '@/hybrid/shared/query'
import { get } from '@/hybrid/shared/service'
import { developerName, servicePhone } from '@/hybrid/shared/settings'
import type { OrgInfo } from '@/store/types'
import { decoded } from '@/util/decoded'

// Inside the app, the title bar already shows this heading.
if (window !== window.parent) document.querySelector('h1')!.remove()

const named = (key: string) => decoded(queryValue(key))

fillSlots({
  deptName: named('deptName') || '网校',
  companyName: named('companyName') || developerName,
  servicePhone,
})

const orgDeptId = named('orgDeptId')
if (orgDeptId) void nameSchoolsPhone()

/** We ask the school, because anyone could write a false number into the page's address. */
async function nameSchoolsPhone() {
  const path = '/api-pro/school/org/getOrgInfo'
  const { data } = await get<{ orgConfig?: OrgInfo }>(path, { orgDeptId })
  const phone = data?.orgConfig?.customer_service_phone
  if (phone) fillSlots({ servicePhone: phone })
}
