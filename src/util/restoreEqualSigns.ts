/**
 * The service may send an article with "#" in place of every "=". Its tags give that away, because
 * their attributes read `name#"value"`. Any other text stays as it is.
 */
export function restoreEqualSigns(html: string): string {
  if (!/<\w+(?:\s+[\w-]+)*\s+[\w-]+#["']/.test(html)) return html
  // These can only have been a "#" from the start: character codes and colours.
  const kept = /&#\w+;|:\s*#(?:[\da-f]{3}){1,2}\b|#/gi
  return html.replace(kept, (found) => (found === '#' ? '=' : found))
}
