import { computed, ref, type Ref } from 'vue'
import { getOrgInfoByMemberAccount } from '@/store/api/member'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import { phoneOrOther } from '@/util/phone'
import { within } from '@/util/within'
import { branchOptions, branchToStore, noBranch, settleBranch, type Branch } from './branches'

/** In milliseconds. Without an answer until then the sign-in goes to the school at hand. */
const patience = 1500

/** Finds out which organisations an account belongs to, so that the sign-in goes to the right one. */
export function useAccountCheck(account: Ref<string>) {
  const store = useRootStore()
  /** Nothing of this reaches the store before somebody signs in with the account. */
  let branch: Id | null | undefined
  const range = ref<Branch[]>([])
  const value = ref<Id>(noBranch)

  const typed = () => phoneOrOther(account.value)
  /** The account to which all that is known here belongs. */
  const checked = ref('')
  const isKnown = () => typed() !== '' && typed() === checked.value
  const isShowSelect = computed(() => isKnown() && range.value.length > 1)
  let running: { text: string; ended: Promise<void> } | undefined

  function check() {
    const text = typed()
    if (!text) return Promise.resolve()
    if (running?.text === text) return running.ended
    const ended = ask(text).finally(() => {
      if (running?.ended === ended) running = undefined
    })
    running = { text, ended }
    return ended
  }

  async function ask(text: string) {
    const answer = await getOrgInfoByMemberAccount({ account: text, orgId: store.orgDeptId })
    if (text !== typed()) return
    if (answer.code === 'fail') return
    // A refusal is an answer too: the sign-in need not ask again, only to be refused again.
    checked.value = text
    range.value = branchOptions((answer.code === 200 && answer.data) || [])
    const known = { current: store.orgDeptId, chosen: value.value, atOpening: store.childOrgId }
    const settled = settleBranch(range.value, known)
    value.value = settled.chosen
    branch = settled.childOrgId
  }

  /** Ends when what is known belongs to the account in the field, or the service is silent. */
  async function upToDate() {
    if (!isKnown()) await within(patience, check()).catch(() => {})
  }

  return {
    range,
    value,
    isShowSelect,
    /** The branch that a sign-in goes to; for an account of which nothing is known the phone's own. */
    branch: () => (isKnown() ? branch : store.childOrgId),
    check,
    upToDate,
    choose(chosen: Id) {
      value.value = chosen
      branch = branchToStore(chosen, store.orgDeptId)
    },
    forget() {
      checked.value = ''
      range.value = []
    },
  }
}
