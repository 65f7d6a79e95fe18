import { sdkOf, type ClassKind } from '@/platform/live/liveSdk'

export const emojiCode = (number: number) => `[em2_${String(number).padStart(2, '0')}]`

const pictures = new Map<string, string | undefined>()

/** Takes only the address of the picture from the vendor's HTML. */
export function emojiPicture(kind: ClassKind, code: string) {
  if (!pictures.has(code)) {
    const parsed = new DOMParser().parseFromString(sdkOf(kind).showEm(code), 'text/html')
    pictures.set(code, parsed.querySelector('img')?.getAttribute('src') ?? undefined)
  }
  return pictures.get(code)
}

/** Splits a message into text and emoji. What people write never becomes HTML. */
export const piecesOf = (kind: ClassKind, message: string) =>
  String(message)
    .split(/(\[em2_\d\d\])/)
    .map((text, place) => ({ text, picture: place % 2 ? emojiPicture(kind, text) : undefined }))
    .filter(({ text }) => text)
