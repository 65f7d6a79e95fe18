import { config } from '@/config'
import { decryptAes } from '@/util/cipher'
import type { Organisation } from '../api/organisation'
import type { CCPlay, MajorCategory, OrgInfo } from '../types'
import type { RootStore } from './types'

/** Takes over what a school says of itself. An answer that names none leaves the phone where it is. */
export function takeOrganisation(store: RootStore, found: Organisation) {
  const configuration = found.orgConfig ?? {}
  const accounts = videoAccounts(configuration)
  if (accounts) store.setCCPlay(accounts)
  if (found.orgDeptId) {
    store.setOrgDeptId(found.orgDeptId)
    store.setChildOrgId(found.childOrgId)
  }
  store.setMajorDicts(withYears(found))
  store.setOrgInfo(configuration)
}

/** The children of a "gx" category are the years that the organisation names. */
function withYears({ majors, zjAllYears }: Organisation): MajorCategory[] {
  const years = (zjAllYears ?? []).map((year) => ({
    value: Number(year),
    label: String(year),
    children: [],
  }))
  return (majors ?? []).map((category) =>
    category.code === 'gx' ? { ...category, children: years } : category,
  )
}

function videoAccounts({ ccLeaderAppId, ccOrgAppId, quoteId }: OrgInfo): CCPlay | undefined {
  const plain = (text?: string) => (text ? decryptAes(text, config.aesKey) : '')
  try {
    const secrets: (string | null)[] = quoteId ? JSON.parse(plain(quoteId)) : []
    return {
      ccLeaderAppId: plain(ccLeaderAppId),
      ccLeaderSecret: secrets[0] ?? null,
      ccOrgAppId: plain(ccOrgAppId),
      ccOrgSecret: secrets[1] ?? null,
    }
  } catch {
    return undefined
  }
}
