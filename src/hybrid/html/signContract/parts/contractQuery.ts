/** `contractId`, `templateId` and `recordId`, and `mobile` once that is verified. */
export type ContractQuery = Record<string, string | undefined>

/** Every name of the address with its value, not decoded. Nothing for an address without a query. */
export function getQueryVariable(search = location.search): ContractQuery | undefined {
  const pieces = search.slice(1).split('&').filter(Boolean)
  const query: ContractQuery = {}
  for (const [name, value] of pieces.map((piece) => piece.split('='))) query[name!] = value
  return pieces.length > 0 ? query : undefined
}
