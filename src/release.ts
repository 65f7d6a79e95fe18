import { version } from '../package.json'

/**
 * What is new in every release. Only `main.ts` imports it, and hands it on: any other file that did
 * would get a new name with each release, and so would all files that import that one.
 */
export const release = {
  name: version,
  /** "3.5.9" is the 359th. */
  code: Number(import.meta.env.VITE_VERSION_CODE || version.replaceAll('.', '')),
}
