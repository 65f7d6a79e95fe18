/*
 * Turns each network change into a hint that opens with its text and closes after 4 seconds when
 * connected, or 1.2 seconds when not; `state` keeps the last known connection.
 */
import { reactive } from 'vue'
import { useTimer } from '@/util/useTimer'

export function useNetworkHint() {
  const netConnectState = reactive({ state: true, info: '网络已链接', time: 1000, toggle: false })
  const timer = useTimer()

  function networkChange({ state }: { state: boolean }) {
    const hint = state ? { info: '网络链接正常', time: 4000 } : { info: '网络未链接', time: 1200 }
    Object.assign(netConnectState, hint, { state, toggle: true })
    timer.restart(hint.time, () => (netConnectState.toggle = false))
  }

  return { netConnectState, networkChange }
}

export type NetConnectState = ReturnType<typeof useNetworkHint>['netConnectState']
