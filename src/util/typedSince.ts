/** A field once its text was sent: without that, and with what was typed on meanwhile. */
export const typedSince = (field: string, sent: string) =>
  field.startsWith(sent) ? field.slice(sent.length) : field
