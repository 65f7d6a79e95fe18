/** Stem, right answer, analysis, and the options apart by "|". "__" in a stem is a blank. */
export type Written = [stem: string, correct: string, analysis: string, options?: string]

/** What the questions of one field of study are made from. */
export interface Texts {
  single: Written[]
  multiple: Written[]
  trueOrFalse: Written[]
  blanks: Written[]
  short: Written[]
  /** A material with one single choice and one question of shared answers. */
  cases: { material: string; single: Written; shared: Written }[]
}

/** Rows of cells, divided by "|". */
export const table = (...rows: string[]) =>
  `<table>${rows.map((row) => `<tr><td>${row.replaceAll('|', '</td><td>')}</td></tr>`).join('')}</table>`
