/**
 * Decodes a text. One that cannot be decoded, such as a lone "%", was never encoded and stays as it
 * is.
 */
export function decoded(text: string, decode = decodeURIComponent) {
  try {
    return decode(text)
  } catch {
    return text
  }
}
