/*
 * Turns three encrypted texts of a school's configuration into two account ids, each with its
 * secret. The ids have a text each, while both secrets share the third.
 */
import { config } from '@/config'
import { decipherAes } from '@/util/decipherAes'
import type { CCPlay, OrgInfo } from '../types'

const plain = async (text?: string) => (text ? decipherAes(text, config.aesKey) : '')

/** Decrypts the school's video accounts. Undefined if they cannot be read. */
export async function videoAccounts({
  ccLeaderAppId,
  ccOrgAppId,
  quoteId,
}: OrgInfo): Promise<CCPlay | undefined> {
  try {
    const [leader, own, quote] = await Promise.all([
      plain(ccLeaderAppId),
      plain(ccOrgAppId),
      plain(quoteId),
    ])
    // A JSON list, the leader's secret first: `["a"]` gives "a" and null.
    const secrets: (string | null)[] = quote ? JSON.parse(quote) : []
    return {
      ccLeaderAppId: leader,
      ccLeaderSecret: secrets[0] ?? null,
      ccOrgAppId: own,
      ccOrgSecret: secrets[1] ?? null,
    }
  } catch {
    return undefined
  }
}
