import { navigateTo, pagePath } from '@/platform/pages'
import { memberCall, silent } from '@/request/school/calls'
import type { Id } from '@/store/types'

export interface HelpQuestion {
  helpId: Id
  helpTypeId?: Id
  title?: string
  /** The answer, as HTML. Missing in lists. */
  remark?: unknown
}

export interface HelpType {
  helpTypeId: Id
  typeName?: string
  typePic?: string
  orgHelpList?: HelpQuestion[] | null
}

const help = '/api-pro/school/org/help'
const forTheApp = { helpTypeShow: 2 }

/** All types of questions, each with its questions. */
export const getHelpTypes = () => memberCall<HelpType[]>(`${help}/list`)(forTheApp, silent)
export const hotHelpNewsList = () =>
  memberCall<HelpQuestion[]>(`${help}/hotList`)(forTheApp, silent)
export const selectByHelpId = memberCall<HelpQuestion>(`${help}/selectByHelpId`)

/** If several types have the same id, the last one counts. */
export const questionsOf = (types: HelpType[] | undefined, helpTypeId: Id | undefined) =>
  types?.findLast((type) => type.helpTypeId == helpTypeId)?.orgHelpList ?? []

export const openQuestion = ({ helpId, helpTypeId }: HelpQuestion) =>
  navigateTo(pagePath('/packages/me/pages/helpDetail/helpDetail', { helpId, helpTypeId }))
