/** A value of a query, unless there is none: links put together by hand write out a missing one. */
export const given = (text?: string) =>
  ['', 'undefined', 'null'].includes(text ?? '') ? undefined : text
