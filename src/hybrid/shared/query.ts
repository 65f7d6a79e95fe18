/** The first value under this name, in any letter case and not decoded. Empty when there is none. */
export const queryValue = (name: string, search = location.search) =>
  new RegExp(`[?&]${name}=([^&]+)`, 'i').exec(search)?.[1] ?? ''

/** What cannot be decoded, such as a lone "%", is taken as it is. */
export function decoded(text: string, decode = decodeURIComponent) {
  try {
    return decode(text)
  } catch {
    return text
  }
}
