/** A value of a query, without the "undefined" or "null" that hand-made links contain. */
export const given = (text?: string) =>
  ['', 'undefined', 'null'].includes(text ?? '') ? undefined : text
