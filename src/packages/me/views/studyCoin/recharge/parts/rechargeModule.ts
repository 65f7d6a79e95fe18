/*
 * Sells coins and shows the member's balance. `loadData` fetches the products first and then the
 * account, where `getMember` also tries to credit payments that were begun earlier. The balance is
 * loaded anew after each credit, whether it comes from a purchase, from `restore` or from
 * `getMember`.
 */
import { computed, reactive, ref, watch } from 'vue'
import { loadCoins } from '@/domain/studyCoin/coinAccount'
import { getMemberappleproduct } from '@/domain/studyCoin/coinApi'
import { creditPurchases } from '@/domain/studyCoin/purchases'
import { isCreditUnsure } from '@/domain/studyCoin/receipts'
import { definePageModule } from '@/platform/pages'
import { quiet, silent } from '@/request/school/calls'
import { loadable } from '@/request/load/loadable'
import { useRootStore } from '@/store'
import { oneAtATime } from '@/util/oneAtATime'
import { askGuestToSignIn } from './guestTrial'
import { usePurchase } from './purchase'

export const rechargeModule = definePageModule('rechargeModule', ({ query: { money } }) => {
  const store = useRootStore()
  const { alone } = oneAtATime()

  const appleproduct = loadable(
    () => getMemberappleproduct({ isDefault: 1, money, userId: store.uid ?? '' }, silent),
    { initial: [], read: ({ rows }) => rows },
  )
  const current = ref(0)
  // Undefined while the product list is empty or `current` points past its end; `rechargeBtn` then
  // does nothing.
  const product = computed(() => appleproduct.content[current.value])

  /** The balance always comes from the service. The app never calculates it. */
  const memberAccount = loadable(() => loadCoins(quiet))
  const { buy, restore } = usePurchase(() => memberAccount.load({ clear: true }))

  async function getMember() {
    if (!store.uid) return
    // Not awaited, so the known balance shows while older payments are still being checked. A
    // second load follows only if one was credited.
    void memberAccount.load()
    if (await creditPurchases(store.uid)) await memberAccount.load({ clear: true })
  }
  // Separate from the guard of the recharge button, so `isAsking` tells only of this check.
  const asking = oneAtATime()
  const credit = reactive({
    isUnsure: computed(() => isCreditUnsure(store.uid)),
    isAsking: asking.isBusy,
    findOut: asking.alone(getMember),
  })
  watch(
    () => store.uid,
    () => {
      // Clears the previous member's balance before asking, so it does not show for the next one
      // or for a guest.
      memberAccount.clear()
      void getMember()
    },
  )

  return {
    appleproduct,
    current,
    product,
    memberAccount,
    credit,
    restore,

    async loadData() {
      await appleproduct.load()
      await getMember()
    },

    rechargeBtn: alone(async () => {
      if (!product.value) return
      await (store.uid ? buy(product.value, store.uid) : askGuestToSignIn())
    }),
  }
})
