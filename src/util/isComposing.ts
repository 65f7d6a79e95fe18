/**
 * Whether a key belongs to an input method, for example to confirm a Chinese word. Safari ends the
 * composition before it reports that key, which then only has this code.
 */
export const isComposing = (key: KeyboardEvent) => key.isComposing || key.keyCode === 229
