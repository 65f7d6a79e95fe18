import { silent } from '@/request/school/calls'
import { loadable } from '@/request/load/loadable'
import { zKGetMajorTree } from '@/store/api/selfStudy'

/** The regions that offer self-study exams, each with its types of exam. */
export const selfStudyRegions = () =>
  loadable(() => zKGetMajorTree({}, silent), {
    initial: [],
    read: ({ data }) => data?.[0]?.children,
  })
