import type { CompatData, Identifier, SupportStatement } from '@mdn/browser-compat-data'
import { createRequire } from 'node:module'
import { floor } from '../../build/floor'

/** MDN's data on every feature of the web. */
export const web: CompatData = createRequire(import.meta.url)('@mdn/browser-compat-data')

/** The features directly below this one, by name. */
export const partsOf = (feature: Identifier = {}) =>
  Object.entries(feature).filter(([name]) => name !== '__compat') as [string, Identifier][]

/**
 * Whether an engine at the floor lacks the feature. `prefixes` are those with which the code also
 * writes it.
 */
export function isTooNew(feature: Identifier | undefined, prefixes: string[] = []) {
  const support = feature?.__compat?.support
  if (!support) return false
  return !(
    has(support.chrome_android, floor.chromium, prefixes) &&
    has(support.safari_ios, floor.ios, prefixes)
  )
}

const has = (support: SupportStatement | undefined, version: number, prefixes: string[]) =>
  [support ?? []]
    .flat()
    .some(
      ({ version_added: from, version_removed: until, flags, prefix, alternative_name }) =>
        !flags &&
        !alternative_name &&
        (!prefix || prefixes.includes(prefix)) &&
        numberOf(from) <= version &&
        numberOf(until) > version,
    )

const numberOf = (version?: string | boolean) =>
  typeof version === 'string' ? Number(version.replace('≤', '')) || Infinity : Infinity
