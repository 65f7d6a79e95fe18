import type { LiveChatItem } from './talk'

/** In milliseconds. */
const stay = 30_000
/** In milliseconds. If all messages on show are younger, each leaves the screen within seconds. */
const crowded = 10_000
const mostWhileReading = 200
/** So few rows leave room above them even on a small screen. */
const lastFew = 3

const ageOf = ({ arrived = 0 }: LiveChatItem) => Date.now() - arrived
/** What the viewer and the teacher write must not go under in a crowd. */
export const stays = (item: LiveChatItem) =>
  (item.type === 1 || item.isTeacher) && ageOf(item) < stay

function latest(items: LiveChatItem[], kept: number) {
  const others = items.filter((item) => !stays(item)).slice(-kept)
  const inOrder = items.filter((item) => stays(item) || others.includes(item))
  const isCrowd = others.length === kept && ageOf(others[0]!) < crowded
  if (!isCrowd) return inOrder
  const end = inOrder.indexOf(others.at(-lastFew)!)
  const before = inOrder.slice(0, end)
  return [...before.filter((item) => !stays(item)), ...before.filter(stays), ...inOrder.slice(end)]
}

/**
 * Which messages of a chat show: the last `kept` that moderators have let through. For somebody who
 * reads further up, `read` is what they see, and newer ones come only below it, so nothing moves.
 */
export function shownMessages(all: LiveChatItem[], kept: number, read: LiveChatItem[] = []) {
  const items = all.filter(({ status }) => status != 1)
  const seen = new Set(items)
  const left = new Set(read.filter((item) => seen.has(item)))
  if (left.size === 0) return latest(items, kept)
  const last = items.findLastIndex((item) => left.has(item))
  return [...left, ...items.slice(last + 1)].slice(0, mostWhileReading)
}
