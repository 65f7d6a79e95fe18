import { ref } from 'vue'

/**
 * The end of an attempt. Once it is decided, the learner cannot answer any more. Then the service
 * is owed the finish, until it has accepted it.
 */
const stages = ['running', 'decided', 'owed', 'finished'] as const

/** Never leads back, so late news about an earlier stage changes nothing. */
export function useStage() {
  const stage = ref<(typeof stages)[number]>('running')
  function reach(next: typeof stage.value) {
    if (stages.indexOf(next) > stages.indexOf(stage.value)) stage.value = next
  }
  return { stage, reach }
}
