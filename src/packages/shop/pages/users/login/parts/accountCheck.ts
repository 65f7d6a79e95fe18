import { computed, ref, type Ref } from 'vue'
import { getOrgInfoByMemberAccount } from '@/store/api/member'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import { branchOptions, branchToStore, noBranch, settleBranch, type Branch } from './branches'

/** Finds out which organisations an account belongs to, so that the sign-in goes to the right one. */
export function useAccountCheck(account: Ref<string>) {
  const store = useRootStore()
  const atOpening = store.childOrgId
  const range = ref<Branch[]>([])
  const value = ref<Id>(noBranch)
  const isShowSelect = computed(() => range.value.length > 1)

  const typed = () => account.value.replace(/\s/g, '')
  let checked = ''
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
    // A refusal is an answer too: the sign-in need not ask again, only to be refused again.
    if (answer.code !== 'fail') checked = text
    if (answer.code !== 200) return
    range.value = branchOptions(answer.data ?? [])
    const known = { current: store.orgDeptId, chosen: value.value, atOpening }
    const settled = settleBranch(range.value, known)
    value.value = settled.chosen
    store.setChildOrgId(settled.childOrgId)
  }

  /** Ends when what is known belongs to the account in the field. */
  async function upToDate() {
    if (running?.text === typed()) await running.ended
    else if (typed() !== checked) await check()
  }

  return {
    range,
    value,
    isShowSelect,
    check,
    upToDate,
    choose(branch: Id) {
      value.value = branch
      store.setChildOrgId(branchToStore(branch, store.orgDeptId))
    },
    forget() {
      checked = ''
      range.value = []
    },
  }
}
