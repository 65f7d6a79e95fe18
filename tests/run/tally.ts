import { relative } from 'node:path'
import type { TestCount } from './countTests'
import type { Outcome } from './step'

let passed = 0
const failed: string[] = []
const unsteady: string[] = []

export const placeOf = ({ name, file }: TestCount['failed'][number]) =>
  `${name} (${relative('', file)})`

export function count(step: Outcome) {
  console.log(`${step.failed ? '✗' : '✓'} ${step.name} (${step.seconds.toFixed(1)} s)`)
  // A journey that only passed at the second try still needs a fix, so show its output too.
  if (step.failed || step.unsteady?.length) console.log(step.output)
  passed += step.tests?.passed ?? 0
  const tests = step.tests?.failed.map(placeOf) ?? []
  // A run can fail without a failed test, if a file does not load or an error occurs between the
  // tests.
  failed.push(...(step.failed && tests.length === 0 ? [step.name] : tests))
  unsteady.push(...(step.unsteady ?? []))
}

/** People first see the end of a long output, so it names what they have to look for. */
export function endWithCount(): never {
  for (const place of failed) console.log(`Failed: ${place}`)
  for (const place of unsteady) console.log(`Only at the second try: ${place}`)
  console.log(`${passed} passed, ${failed.length} failed`)
  process.exit(Number(failed.length > 0))
}
