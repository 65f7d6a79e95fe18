import { runStep } from './step'
import { runUnitTests } from './tests'

/** Starts everything that needs no browser. Types and format remember what they have checked. */
export const quickChecks = () => [
  runStep('types', ['vue-tsc', '--noEmit']),
  runStep('lint', ['oxlint', '--type-aware', '--deny-warnings']),
  runStep('exports', ['tsx', 'tests/lint/exports.ts']),
  runStep('format', ['prettier', '--check', '--cache', '.']),
  runUnitTests(),
]
