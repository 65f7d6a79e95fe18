import { config } from '@/config'
import type { CourseInfo } from '@/domain/course/courseInfo'
import { posterbackgd } from '@/domain/poster/pictures'
import { pagePath, type OpenPage, type SharePayload } from '@/platform/pages'
import { stringifyQuery } from '@/platform/pages/address'
import { passOn } from '@/platform/vendors/passOn'
import type { ShareScene } from '@/platform/vendors/share'
import { useRootStore } from '@/store'
import { siteAddress } from '@/store/schoolSite'
import type { Id } from '@/store/types'

export const defaultSharePicture = `${config.cdnUrl}/static/images/distribution/share.png`

/**
 * The page's address for somebody else. It neither signs them in nor gives them access to the
 * course.
 */
export function linkTo(
  { route, query }: Pick<OpenPage, 'route' | 'query'>,
  more: Record<string, Id | null | undefined> = {},
) {
  const { uid } = useRootStore()
  const { canplay: _owned, token: _signIn, ...kept } = query
  return siteAddress(`/${route}`, { ...kept, spread: uid, ...more })
}

export const appShare = (scene: ShareScene, course: CourseInfo, href: string) =>
  passOn(scene, {
    href,
    title: course.courseName,
    summary: course.className ?? undefined,
    imageUrl: course.icon || course.iconZfx || defaultSharePicture,
  })

/** What the phone's own share menu shares for a course: the page that offers it. */
export function courseMessage(
  { courseId: id, courseName, goodsId }: Pick<CourseInfo, 'courseId' | 'courseName' | 'goodsId'>,
  picture?: string | null,
): SharePayload {
  const { orgDeptId, uid, curMajorId } = useRootStore()
  const query = { orgDeptId, inviteeId: uid, id, goodsId, curMajorId: curMajorId || '' }
  return {
    title: courseName,
    path: pagePath('/packages/course/views/courseInfo/courseInfo', query),
    imageUrl: picture || defaultSharePicture,
    query: stringifyQuery({ orgDeptId, id, goodsId }),
  }
}

/** The page that draws a course as a poster, which loads its cover first. */
export const posterPath = (
  { courseId, courseName, icon, iconZfx }: CourseInfo,
  price?: Id | null,
  tempPrice: Id | null | undefined = price,
) =>
  pagePath('/packages/course/views/shareCourse/shareCourse', {
    courseId,
    courseName,
    icon: iconZfx || icon || defaultSharePicture,
    posterbackgd,
    price,
    tempPrice,
  })
