import type { Addressed, ChatRecord, Scalar } from '@/platform/live/liveSdk'

export interface Viewer {
  id: string
  groupid: string
}

export interface LiveChatItem {
  key: number
  userId?: Scalar
  name: string
  /** Plain text with emoji codes. */
  msg: string
  /** "1" means that the moderators hold it back. */
  status?: Scalar
  chatId?: Scalar
  /** 1 for the viewer's own messages. */
  type: 0 | 1
  isTeacher: boolean
  /** When it came. Unknown in a history or a recording. */
  arrived?: number
}

export interface LiveQuestionItem {
  encryptId: Scalar
  name: string
  time: string
  question: string
  /** 1 for the viewer's own. */
  type?: 0 | 1
  display: boolean
  answers: { name: string; answer: string; isPrivate: Scalar }[]
}

export const isPublic = ({ isPrivate }: { isPrivate: Scalar }) => isPrivate == 0

const isOfTeacher = ({ userrole, userRole, fromuserrole, answerUserRole, role }: Addressed) =>
  (userrole || userRole || fromuserrole || answerUserRole || role) === 'publisher'

/** A class may be split into groups that do not hear each other. Everybody hears the teacher. */
export const isWithGroup = (record: Addressed, { groupid }: Viewer) =>
  !record.groupId || isOfTeacher(record) || !groupid || groupid == record.groupId

let lastKey = 0

export function chatItem(record: ChatRecord, viewer: Viewer): LiveChatItem {
  const isOwn = record.userid == viewer.id
  return {
    key: ++lastKey,
    userId: record.userid,
    name: record.username ?? '',
    msg: record.msg ?? '',
    status: isOwn ? 0 : record.status,
    chatId: record.chatId,
    type: isOwn ? 1 : 0,
    isTeacher: isOfTeacher(record),
  }
}
