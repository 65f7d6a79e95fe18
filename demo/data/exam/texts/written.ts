/** Question, right answer, explanation, and the options separated by "|". "__" marks a blank. */
export type Written = [stem: string, correct: string, analysis: string, options?: string]

/** The texts from which the questions of one field are built. */
export interface Texts {
  single: Written[]
  multiple: Written[]
  trueOrFalse: Written[]
  blanks: Written[]
  short: Written[]
  /** A case with one single-choice question and one of the kind 共享答案题. */
  cases: { material: string; single: Written; shared: Written }[]
}

/** Each row contains its cells, separated by "|". */
export const table = (...rows: string[]) =>
  `<table>${rows.map((row) => `<tr><td>${row.replaceAll('|', '</td><td>')}</td></tr>`).join('')}</table>`
