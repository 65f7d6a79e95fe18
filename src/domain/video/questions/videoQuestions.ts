import { memberCall } from '@/request/school/calls'
import type { Id } from '@/store/types'
import { parseList } from '@/util/parseList'

/** A question that comes up at a set second of a chapter's video. */
export interface VideoQuestion {
  showtime: number
  /** The second from which the matter is explained. */
  backtime?: number | null
  content: string
  /** The options, as JSON. */
  answers: string
  /** 1 may be skipped. */
  isjump?: Id | null
  /** 1 lets the video go on after a wrong answer. */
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

/** None when they cannot be read. */
export function optionsOf({ answers }: VideoQuestion): VideoQuestionOption[] {
  const options = parseList(answers) as VideoQuestionOption[]
  return options.every((option) => option?.content != null) ? options : []
}

export const isMultiple = (options: VideoQuestionOption[]) =>
  options.filter(({ isright }) => isright == 1).length > 1

/** `selected` holds places in `options`. */
export const isRight = (options: VideoQuestionOption[], selected: number[]) =>
  options.every(({ isright }, place) => (isright == 1) === selected.includes(place))
