import type { CourseInfo } from '@/domain/course/records'
import { getStorage } from '@/platform/storage'

/** The regions that a course page has left for the picker. None when they cannot be read. */
export function storedRegions(): NonNullable<CourseInfo['regionList']> {
  try {
    const regions: unknown = JSON.parse(getStorage<string>('regionList'))
    return Array.isArray(regions) ? regions.filter((region) => region?.name) : []
  } catch {
    return []
  }
}
