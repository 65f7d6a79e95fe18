import { config } from '@/config'
import type { CourseInfo } from '@/domain/course/courseInfo'
import { posterbackgd } from '@/domain/poster/pictures'
import { pagePath, type SharePayload } from '@/platform/pages'
import { stringifyQuery } from '@/platform/pages/address'
import { passOn } from '@/platform/vendors/passOn'
import type { ShareScene } from '@/platform/vendors/share'
import { useRootStore } from '@/store'
import { siteAddress } from '@/store/schoolSite'
import type { Id } from '@/store/types'

const defaultSharePicture = `${config.cdnUrl}/static/images/distribution/share.png`

const offerPage = '/packages/course/views/courseInfo/courseInfo'

type Sold = Pick<CourseInfo, 'courseId' | 'goodsId'>

/**
 * The web address of the page that offers a course, in the member's name. A limited-time activity
 * has prices of its own.
 */
export const courseLink = ({ courseId: id, goodsId }: Sold, activityId?: Id) =>
  siteAddress(offerPage, { id, goodsId, activityId, spread: useRootStore().uid })

export const appShare = (scene: ShareScene, course: CourseInfo, activityId?: Id) =>
  passOn(scene, {
    href: courseLink(course, activityId),
    title: course.courseName,
    summary: course.className ?? undefined,
    imageUrl: course.icon || course.iconZfx || defaultSharePicture,
  })

/** What the phone's own share menu shares for a course: the page that offers it. */
export function courseMessage(
  { courseId: id, courseName, goodsId }: Sold & Pick<CourseInfo, 'courseName'>,
  picture?: string | null,
): SharePayload {
  const { orgDeptId, uid, curMajorId } = useRootStore()
  const query = { orgDeptId, inviteeId: uid, id, goodsId, curMajorId: curMajorId || '' }
  return {
    title: courseName,
    path: pagePath(offerPage, query),
    imageUrl: picture || defaultSharePicture,
    query: stringifyQuery({ orgDeptId, id, goodsId }),
  }
}

interface PosterOffer {
  price?: Id | null
  /** The price after coupons. */
  tempPrice?: Id
  activityId?: Id
}

/** The page that draws a course as a poster, which loads its cover first. */
export const posterPath = (
  { courseId, courseName, icon, iconZfx, goodsId }: CourseInfo,
  { price, tempPrice, activityId }: PosterOffer,
) =>
  pagePath('/packages/course/views/shareCourse/shareCourse', {
    courseId,
    courseName,
    icon: iconZfx || icon || defaultSharePicture,
    posterbackgd,
    price,
    tempPrice: tempPrice ?? price,
    goodsId,
    activityId,
  })
