/**
 * Prefix of the storage keys of pending requests. The start looks for them without loading the rest
 * of this folder.
 */
export const owedPrefix = 'owed/'
