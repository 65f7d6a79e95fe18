import { memberCall } from '@/request/school/calls'
import type { Id } from '@/store/types'
import { parseList } from '@/util/parseList'

/** A question that shows at a certain second of a chapter's video. */
export interface VideoQuestion {
  showtime: number
  /** The second at which the explanation starts. */
  backtime?: number | null
  content: string
  /** The options, as JSON. */
  answers: string
  /** 1 means that it may be skipped. */
  isjump?: Id | null
  /** 1 means that the video continues after a wrong answer. */
  keepplay?: Id | null
  explaininfo?: string | null
}

interface VideoQuestionOption {
  content: string
  isright: Id
}

export const videoQuestions = memberCall<VideoQuestion[] | null>(
  '/api-pro/school/course/videoQuestions',
)

/** Empty if they cannot be read. */
export function optionsOf({ answers }: VideoQuestion): VideoQuestionOption[] {
  const options = parseList(answers) as VideoQuestionOption[]
  return options.every((option) => option?.content != null) ? options : []
}

export const isMultiple = (options: VideoQuestionOption[]) =>
  options.filter(({ isright }) => isright == 1).length > 1

/** `selected` holds indices of `options`. */
export const isRight = (options: VideoQuestionOption[], selected: number[]) =>
  options.every(({ isright }, place) => (isright == 1) === selected.includes(place))
