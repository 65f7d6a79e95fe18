import type { PageDefinition } from '@/pages'
import type { Query } from './address'

/**
 * How the browser's history notes a page. Copied links, the browser's list of pages and servers'
 * logs contain addresses, so a query that says who the member is goes into the entry's state.
 */
export const historyEntry = ({ path, hidesQuery }: PageDefinition, query: Query) => ({
  path,
  query: (hidesQuery ? {} : query) as Record<string, string>,
  state: { query: hidesQuery ? query : null },
})
