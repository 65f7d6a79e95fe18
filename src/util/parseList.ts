/** Parses a JSON list. Any other text gives an empty one. */
export function parseList(text?: string | null): unknown[] {
  try {
    const value: unknown = JSON.parse(text ?? '')
    return Array.isArray(value) ? value : []
  } catch {
    return []
  }
}
