/** Storage keys of owed calls begin so. The start looks for them without fetching the rest. */
export const owedPrefix = 'owed/'
