import { computed, ref, type Ref } from 'vue'
import { getOrgInfoByMemberAccount } from '@/store/api/member'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import { phoneOrOther } from '@/util/phone'
import { within } from '@/util/within'
import { branchOptions, branchToStore, noBranch, settleBranch, type Branch } from './branches'

/** In milliseconds. If there is no answer by then, the sign-in goes to the present school. */
const patience = 1500

/**
 * Finds out which organisations an account belongs to, so that the sign-in goes to the right one.
 */
export function useAccountCheck(account: Ref<string>) {
  const store = useRootStore()
  /** The store does not learn of it until someone signs in with the account. */
  let branch: Id | null | undefined
  const range = ref<Branch[]>([])
  const value = ref<Id>(noBranch)

  const typed = () => phoneOrOther(account.value)
  /** The account that the values here belong to. */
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
    // A refusal counts as an answer too: asking again at the sign-in would only be refused again.
    checked.value = text
    range.value = branchOptions((answer.code === 200 && answer.data) || [])
    const known = { current: store.orgDeptId, chosen: value.value, atOpening: store.childOrgId }
    const settled = settleBranch(range.value, known)
    value.value = settled.chosen
    branch = settled.childOrgId
  }

  /**
   * Resolves once the values here belong to the account in the field, or the service takes too
   * long.
   */
  async function upToDate() {
    if (!isKnown()) await within(patience, check()).catch(() => {})
  }

  return {
    range,
    value,
    isShowSelect,
    /** Whether the learner still has to say which of several branches they mean. */
    lacksChoice: () => isShowSelect.value && !value.value,
    /**
     * The branch that a sign-in goes to. For an unknown account, this is the one that the phone has
     * stored.
     */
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
