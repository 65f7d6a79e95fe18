import type { CourseInfo } from '@/domain/course/courseInfo'
import { getStorage } from '@/platform/storage'
import { parseList } from '@/util/parseList'

type Region = NonNullable<CourseInfo['regionList']>[number]

/** The regions that a course page has stored for the picker. Empty if they cannot be read. */
export const storedRegions = () =>
  (parseList(getStorage<string>('regionList')) as Region[]).filter((region) => region?.name)
