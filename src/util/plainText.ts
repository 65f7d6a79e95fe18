/** Converts full-width digits, letters and signs from a Chinese keyboard to plain ones. */
export const halfWidth = (text: string) =>
  text.replace(/[！-～]/g, (wide) => String.fromCharCode(wide.charCodeAt(0) - 0xfee0))

/** Also removes characters that show nothing, which pasted texts often contain. */
export const visibleText = (text: string) =>
  halfWidth(text).replace(/[\u00AD\u200B-\u200F\u202A-\u202E\u2060-\u206F\uFEFF]/g, '')

/** Also removes the blanks, which codes and numbers often have when they are pasted. */
export const unspaced = (text: string) => visibleText(text).replace(/\s/g, '')
