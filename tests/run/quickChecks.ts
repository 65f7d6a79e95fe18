import { runStep } from './step'
import { runUnitTests } from './tests'

/**
 * Starts everything that does not need a browser. The checks of types and format remember what they
 * have already checked.
 */
export const quickChecks = () => [
  runStep('types', ['vue-tsc', '--noEmit']),
  runStep('lint', ['oxlint', '--type-aware', '--deny-warnings']),
  runStep('unused', ['knip']),
  runStep('format', ['prettier', '--check', '--cache', '.']),
  runUnitTests(),
]
