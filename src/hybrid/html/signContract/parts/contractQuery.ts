/** `contractId`, `templateId` and `recordId`, and also `mobile` once it is verified. */
export type ContractQuery = Record<string, string | undefined>

/** All parameters of the address, not decoded. Returns undefined if there are none. */
export function getQueryVariable(search = location.search): ContractQuery | undefined {
  const pieces = search.slice(1).split('&').filter(Boolean)
  const query: ContractQuery = {}
  for (const [name, value] of pieces.map((piece) => piece.split('='))) query[name!] = value
  return pieces.length > 0 ? query : undefined
}
