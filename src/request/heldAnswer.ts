import { ref, type Ref } from 'vue'
import type { SchoolAnswer } from './types'

/** How the last request went that counts. Later ones leave it as it is until they are answered. */
export type Outcome = 'waiting' | 'filled' | 'refused'

/**
 * Something that a page shows and requests bring. A refusal leaves it as it was, and so does an answer
 * that a later request or the clearing has overtaken: it belongs to another major.
 */
export function loadable<Content>(initial: Content) {
  const content = ref(initial) as Ref<Content>
  const outcome = ref<Outcome>('waiting')
  let latest = 0

  /** `read` finds the content in a good answer where it is not simply the `data`. */
  function load(call: Promise<SchoolAnswer<Content>>): Promise<SchoolAnswer<Content>>
  function load<Answer extends SchoolAnswer>(
    call: Promise<Answer>,
    read: (answer: Answer) => Content,
  ): Promise<Answer>
  async function load(
    call: Promise<SchoolAnswer>,
    read = ({ data }: SchoolAnswer) => (data ?? initial) as Content,
  ) {
    const number = ++latest
    const answer = await call
    if (number !== latest) return answer
    if (answer.code === 200) content.value = read(answer)
    outcome.value = answer.code === 200 ? 'filled' : 'refused'
    return answer
  }

  function clear() {
    latest++
    content.value = initial
    outcome.value = 'waiting'
  }
  return { content, outcome, load, clear }
}
