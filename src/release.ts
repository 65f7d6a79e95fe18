import { version } from '../package.json'

/**
 * What changes with every release. Only `main.ts` imports this, and passes it on. Any other file
 * that imported it would get a new name with each release, and so would all files that import that
 * one.
 */
export const release = {
  name: version,
  /** Version "3.5.9" has the code 359. */
  code: Number(import.meta.env.VITE_VERSION_CODE || version.replaceAll('.', '')),
}
