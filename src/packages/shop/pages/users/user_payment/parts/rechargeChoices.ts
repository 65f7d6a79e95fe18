import { computed, reactive, ref } from 'vue'
import { getPayConfig } from '@/domain/shop/checkout/calls'
import type { PayType } from '@/domain/shop/checkout/types'
import { allWays, openWays, payWays } from '@/domain/shop/payment/payWays'
import { getRechargeApi, type RechargeQuota } from '@/domain/wallet/calls'
import { loadable } from '@/request/load/loadable'
import { tellFailure } from '@/request/outcome/tellFailure'
import type { Id } from '@/store/types'
import { wholeYuan } from './amounts'

/** The balance cannot recharge itself. */
const rechargeWays = allWays.filter((way) => payWays[way].vendor)

/**
 * The amount to recharge, and the way to pay. The marked choice is always the one that is paid,
 * because both follow from the last tap and what the shop offers now.
 */
export function useRechargeChoices() {
  const settings = loadable(getRechargeApi, { initial: {}, tells: false })
  const switches = loadable(getPayConfig, { tells: false })
  const tappedBox = ref<Id | 'custom'>()
  const tappedWay = ref<PayType>()
  /** The text in the custom box. */
  const money = ref('')

  const picList = computed(() => settings.content.rechargeQuota ?? [])
  /** Undefined while the custom box is chosen. */
  const quota = computed(() =>
    tappedBox.value === 'custom'
      ? undefined
      : (picList.value.find(({ id }) => id === tappedBox.value) ?? picList.value[0]),
  )
  const ways = computed(() =>
    rechargeWays.filter((way) => !switches.content || openWays(switches.content).includes(way)),
  )
  const payType = computed({
    get: () => ways.value.find((way) => way === tappedWay.value) ?? ways.value[0],
    set: (way) => (tappedWay.value = way),
  })

  async function load() {
    void switches.load()
    const hasCome = await settings.load()
    if (settings.failure) tellFailure(settings.failure)
    return hasCome
  }

  function picCharge(chosen?: RechargeQuota) {
    tappedBox.value = chosen ? chosen.id : 'custom'
    if (chosen) money.value = ''
  }

  return reactive({
    settings,
    picList,
    quota,
    money,
    ways,
    payType,
    load,
    picCharge,
    addMoney: () => (money.value = wholeYuan(money.value)),
  })
}
