/** What remains in a field after its text was sent: only what was typed since. */
export const typedSince = (field: string, sent: string) =>
  field.startsWith(sent) ? field.slice(sent.length) : field
