/** Converts full-width digits, letters and signs from a Chinese keyboard to plain ones. */
export const halfWidth = (text: string) =>
  text.replace(/[！-～]/g, (wide) => String.fromCharCode(wide.charCodeAt(0) - 0xfee0))

/** Also removes the blanks, which codes and numbers often have when they are pasted. */
export const unspaced = (text: string) => halfWidth(text).replace(/\s/g, '')
