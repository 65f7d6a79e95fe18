import type { OwedRule } from '@/request/owed'
import { failureOf } from '@/request/outcome/failure'
import { callShop } from '@/request/shop/callShop'
import type { Id } from '@/store/types'
import { promoterPath } from './reportPromoter'

export default {
  path: promoterPath,
  async send(named) {
    const failure = await callShop('spread', named).then(() => undefined, failureOf)
    // A refusal is the shop's last word, and the member need not hear of it.
    if (failure && failure.kind !== 'refused') throw failure
    return { code: 200 }
  },
} satisfies OwedRule<{ spreadPid: Id }>
