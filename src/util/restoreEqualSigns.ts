/**
 * The service may send an article with "#" in place of every "=". Such a text is known by its tags,
 * whose attributes then read `name#"value"`; every other text stays as it is.
 */
export function restoreEqualSigns(html: string): string {
  if (!/<\w+(?:\s+[\w-]+)*\s+[\w-]+#["']/.test(html)) return html
  // What can only have been a "#" from the start: character codes and colours.
  const kept = /&#\w+;|:\s*#(?:[\da-f]{3}){1,2}\b|#/gi
  return html.replace(kept, (found) => (found === '#' ? '=' : found))
}
