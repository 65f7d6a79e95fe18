import { readdirSync } from 'node:fs'
import { normalizePath } from 'vite'

/** The files in a folder and in all folders below it, with the same paths and order on Windows. */
export const filesIn = (folder: string) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' }).map(normalizePath).toSorted()
