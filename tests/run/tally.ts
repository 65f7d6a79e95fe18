import type { Outcome } from './step'

let passed = 0
let failed = 0
const unsteady: string[] = []

export function count(step: Outcome) {
  console.log(`${step.failed ? '✗' : '✓'} ${step.name} (${step.seconds.toFixed(1)} s)`)
  if (step.failed) console.log(step.output)
  passed += step.tests?.passed ?? 0
  // A run can fail without a failed test: a file that does not load, an error between the tests.
  failed += step.tests?.failed.length || Number(step.failed)
  unsteady.push(...(step.unsteady ?? []))
}

export function endWithCount(): never {
  const secondTries = unsteady.length ? `; only at the second try: ${unsteady.join(', ')}` : ''
  console.log(`${passed} passed, ${failed} failed${secondTries}`)
  process.exit(Number(failed > 0))
}
