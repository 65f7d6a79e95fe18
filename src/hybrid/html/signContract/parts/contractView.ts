import { cleanHtml } from '@/components/richText/cleanHtml'
import { byId, onTap } from '@/hybrid/shared/dom'
import { message } from '@/hybrid/shared/message'
import { dragWithMouse } from '@/platform/mouse/dragWithMouse'
import { contractOk, getSignInfo } from './contractApi'
import type { ContractQuery } from './contractQuery'

/** In milliseconds. The page keeps the reason, and on a low screen the message covers 重新加载. */
const alsoOnPage = 1500

/**
 * Loads a contract, with a retry button. If it fails, the page itself says why. The service may
 * refuse the phone that was verified, so a second refusal in a row calls `forgetPhone`.
 */
export function loadContract(
  query: ContractQuery,
  take: (contract: { signContent?: string; signStatus?: number }) => void,
  forgetPhone?: (query: ContractQuery) => ContractQuery,
) {
  let wasRefused = false
  async function load(): Promise<void> {
    showOnly('outline')
    const { code, msg, data, failed } = await getSignInfo(query)
    if (code === contractOk) return take(data ?? {})
    if (wasRefused && !failed && query.mobile && forgetPhone) {
      query = forgetPhone(query)
      return load()
    }
    wasRefused = !failed
    byId('reason').textContent = msg || '查询失败'
    showOnly('failure')
    message(msg || '失败', alsoOnPage)
  }
  onTap('retry', load)
  // This lets a mouse scroll a wide table.
  dragWithMouse()
  // The browser may bring the page back as it was before the signature.
  addEventListener('pageshow', ({ persisted }) => persisted && location.reload())
  void load()
}

export function showContract({ signContent }: { signContent?: string }) {
  byId('content').append(cleanHtml(signContent ?? '', { keepFields: true }))
  showOnly('content')
}

function showOnly(shown: string) {
  for (const id of ['outline', 'content', 'failure']) byId(id).hidden = id !== shown
}
