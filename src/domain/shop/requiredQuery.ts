import { leadOn } from '@/platform/leadOn'
import { navigateBack, usePage } from '@/platform/pages'
import { given } from '@/util/given'

/** A value of the query that the page needs. If it is missing, the page says so and closes. */
export function requiredQuery(key: string, title = '缺少参数') {
  const page = usePage()
  const value = given(page.query[key]) ?? ''
  if (!value) void leadOn(page, title, navigateBack)
  return value
}
