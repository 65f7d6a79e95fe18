const thinBlank = '\u2006'

/**
 * While somebody types letters on a pinyin keyboard, an iPhone separates the syllables by thin
 * blanks. Some stay in the field. Nobody sees them, but a word with them differs from the same word.
 */
function removeThinBlanks({ target }: Event) {
  const field = target as HTMLInputElement
  if (!field.value?.includes(thinBlank)) return
  while (field.value.includes(thinBlank)) {
    const place = field.value.indexOf(thinBlank)
    // Unlike a new value, this leaves the caret behind the same letter.
    field.setRangeText('', place, place + 1)
  }
  field.dispatchEvent(new Event('input', { bubbles: true }))
}

/** In all fields of the app, at the end of a word, or when the learner leaves in the middle of one. */
export function keepThinBlanksOut() {
  addEventListener('compositionend', removeThinBlanks, true)
  addEventListener('change', removeThinBlanks, true)
}
