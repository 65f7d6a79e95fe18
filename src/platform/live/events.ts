/** The vendor sends ids and flags as texts or as numbers. */
export type Scalar = string | number

/** Whom a record is meant for. Each kind of record names the sender's role differently. */
export interface Addressed {
  groupId?: Scalar
  userrole?: string
  userRole?: string
  fromuserrole?: string
  answerUserRole?: string
  role?: string
}

export interface ChatRecord extends Addressed {
  userid?: Scalar
  username: string
  msg: string
  status?: Scalar
  chatId?: Scalar
}

interface ChatLogRecord extends Addressed {
  userId: Scalar
  userName: string
  content: string
  time: Scalar
  status?: Scalar
  chatId?: Scalar
}

interface QuestionRecord extends Addressed {
  id: Scalar
  userId?: Scalar
  userName: string
  content: string
  /** In a running class: date and time. */
  triggerTime?: string
  /** In a recording: the second at which it was asked, and 1 if everybody saw it. */
  time?: Scalar
  isPublish?: Scalar
}

interface AnswerRecord extends Addressed {
  questionId: Scalar
  userName: string
  content: string
  isPrivate: Scalar
}

export interface QuestionLogRecord extends Addressed {
  encryptId: Scalar
  questionUserId: Scalar
  questionUserName: string
  content: string
  triggerTime?: string
}

interface AnswerLogRecord extends Addressed {
  encryptId: Scalar
  answerUserName: string
  content: string
  isPrivate: Scalar
}

export interface SlidePage {
  url?: string
  width?: number
  height?: number
}

type Unread =
  | `${'publish' | 'end' | 'ban' | 'unban'}_stream`
  | `${'start' | 'stop'}_lottery`
  | 'kick_out'
  | 'draw'
  | 'switch_source'
  | 'custom_message'
  | 'private_chat'
  | 'private_chat_self'

/** The events of a running class, with their JSON already parsed. */
export interface LiveEvents extends Record<Unread, unknown> {
  isPublishing_log: Scalar
  isBan_log: Scalar
  room_user_count: Scalar
  information: Scalar
  announcement: { announcement?: string } | null
  network_change: { state: boolean }
  on_switch_video_doc: { layout_video_main: boolean }
  page_change: { value: SlidePage }
  page_change_log: SlidePage | null

  chat_log: ChatLogRecord[]
  chat_message: ChatRecord
  silence_user_chat_message: ChatRecord
  chat_log_manage: { chatIds?: Scalar[] | null; status: Scalar }
  ban_chat: { mode: Scalar }
  unban_chat: { mode: Scalar }
  ban_delete_chat: { viewerId: Scalar }

  question_log: QuestionLogRecord[]
  answer_log: AnswerLogRecord[]
  question: { value: QuestionRecord }
  answer: { value: AnswerRecord }
  publish_question: { value: { questionId: Scalar } }

  practice_publish: { practiceId: Scalar }
  practice_stop: { practiceId: Scalar }
  practice_close: { practiceId: Scalar }
  prize_send: { viewerId: Scalar; viewerName: string }
  win_lottery: { viewerId: Scalar; viewerName: string; lotteryCode: Scalar }
  start_punch: { punchId?: Scalar }
  stop_punch: Scalar
}

export interface ReplayEvents {
  questions_info: { value: QuestionRecord }[]
  answers_info: { value: AnswerRecord }[]
  chat_msg_sync: ChatRecord[]
  pages_change_sync: SlidePage
  network_change: { state: boolean }
}

export const sentAsJson: ReadonlySet<string> = new Set<keyof LiveEvents>([
  'chat_message',
  'silence_user_chat_message',
  'chat_log_manage',
  'ban_chat',
  'unban_chat',
  'ban_delete_chat',
  'question',
  'answer',
  'publish_question',
  'practice_publish',
  'practice_stop',
  'practice_close',
  'prize_send',
  'win_lottery',
  'start_punch',
])

/** While nobody has spoken, the vendor may send nothing instead of an empty list. */
export const sentAsList: ReadonlySet<string> = new Set<keyof LiveEvents | keyof ReplayEvents>([
  'chat_log',
  'question_log',
  'answer_log',
  'questions_info',
  'answers_info',
  'chat_msg_sync',
])
