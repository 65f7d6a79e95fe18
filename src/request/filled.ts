import { ref, type Ref } from 'vue'
import type { SchoolAnswer } from '@/store/types'

type Answer = Pick<SchoolAnswer, 'code'>

/** How the last request went that counts. Later ones leave it as it is until they are answered. */
export type Outcome = 'waiting' | 'filled' | 'refused'

/**
 * A value that requests fill, the function that lets one fill it, one that empties it, and how that
 * went. A refusal leaves it as it was, and so does an answer that a later request or the emptying
 * has overtaken: it belongs to another major.
 */
export function filled<Value>(initial: Value) {
  const value = ref(initial) as Ref<Value>
  const outcome = ref<Outcome>('waiting')
  let latest = 0
  async function fill<Body extends Answer>(call: Promise<Body>, read: (answer: Body) => Value) {
    const number = ++latest
    const answer = await call
    if (number !== latest) return answer
    if (answer.code === 200) value.value = read(answer)
    outcome.value = answer.code === 200 ? 'filled' : 'refused'
    return answer
  }
  function clear() {
    latest++
    value.value = initial
  }
  return [value, fill, clear, outcome] as const
}
