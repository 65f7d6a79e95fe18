import { guestCall } from '@/request/school/calls'

export interface Banner {
  blannerUrl: string
  /** A web address, a page of the app, or nothing. */
  toPath?: string
}

export const getBannerList = guestCall<Banner[]>('/api-pro/school/org/getBanner')
