import { parseRecord } from '@/util/parseRecord'
import { getQueryVariable, type ContractQuery } from './contractQuery'

// The pages of a signing share these values in the storage of their tab.

const stored = (key: string) => parseRecord(sessionStorage.getItem(key) ?? '')
const store = (key: string, value: object) => sessionStorage.setItem(key, JSON.stringify(value))

export const signInfo = () => (stored('signInfo') ?? {}) as ContractQuery

export const isVerified = () => stored('isLogin')?.code === true

export const endVerification = () => sessionStorage.setItem('isLogin', '')

export function keepVerified(query: ContractQuery, mobile: string) {
  store('signInfo', { ...query, mobile })
  store('isLogin', { code: true })
}

function beginWith(query: ContractQuery) {
  store('signInfo', query)
  endVerification()
  return query
}

/** Lets the signer verify another phone. */
export const forgetPhone = ({ mobile: _refused, ...query }: ContractQuery) => beginWith(query)

/**
 * Every page begins with this, because a signer may carry its address to another browser. All frames
 * of the app share one tab, so start again if the address names another contract.
 */
export function turnToContract(named = getQueryVariable()) {
  const held = signInfo()
  if (!named || (named.contractId === held.contractId && named.recordId === held.recordId))
    return held
  return beginWith(named)
}
