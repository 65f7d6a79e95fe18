import { navigateBack, usePage } from '@/platform/pages'
import { leadOn } from './leadOn'

/** A value of the query that the page cannot do without. Where it is empty, the page says so and closes. */
export function requiredQuery(key: string, title = '缺少参数') {
  const page = usePage()
  const given = page.query[key]
  const value = given && given !== 'undefined' ? given : ''
  if (!value) void leadOn(page, { title }, navigateBack)
  return value
}
