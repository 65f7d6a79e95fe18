/** Converts full-width digits, letters and signs from a Chinese keyboard to plain ones. */
export const halfWidth = (text: string) =>
  text.replace(/[！-～]/g, (wide) => String.fromCharCode(wide.charCodeAt(0) - 0xfee0))

/**
 * Removes characters that show nothing, which pasted texts often contain, and the thin blanks that
 * a pinyin keyboard puts between syllables.
 */
export const withoutHidden = (text: string) =>
  text.replace(/[\u00AD\u2006\u200B-\u200F\u202A-\u202E\u2060-\u206F\uFEFF]/g, '')

/** What a learner sees of a text, in plain characters. */
export const visibleText = (text: string) => withoutHidden(halfWidth(text))

/** Also removes the blanks, which codes and numbers often have when they are pasted. */
export const unspaced = (text: string) => visibleText(text).replace(/\s/g, '')

/** What to search for. A dictated word ends in a full stop or comma, and a suggested one in a blank. */
export const searchWord = (text: string) =>
  withoutHidden(text).replace(/^\s+|[\s。.，,？?！!]+$/g, '')
