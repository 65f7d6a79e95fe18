import { onScopeDispose, readonly, ref } from 'vue'

const now = ref(0)
let watchers = 0
let ticking: ReturnType<typeof setInterval> | undefined

const tick = () => (now.value = Date.now())

/** The current time in milliseconds, updated every second. All countdowns share it. */
export function useClock() {
  tick()
  if (watchers++ === 0) ticking = setInterval(tick, 1000)
  onScopeDispose(() => {
    if (--watchers === 0) clearInterval(ticking)
  })
  return readonly(now)
}
