import { ref, type Ref } from 'vue'
import type { SchoolAnswer } from '@/store/types'

type Answer = Pick<SchoolAnswer, 'code'>

/**
 * A value that requests fill, the function that lets one fill it, and one that empties it. A
 * refusal leaves it as it was, and so does an answer that a later request or the emptying has
 * overtaken: it belongs to another major.
 */
export function filled<Value>(initial: Value) {
  const value = ref(initial) as Ref<Value>
  let latest = 0
  async function fill<Body extends Answer>(call: Promise<Body>, read: (answer: Body) => Value) {
    const number = ++latest
    const answer = await call
    if (answer.code === 200 && number === latest) value.value = read(answer)
    return answer
  }
  function clear() {
    latest++
    value.value = initial
  }
  return [value, fill, clear] as const
}
