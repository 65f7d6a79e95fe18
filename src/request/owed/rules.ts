import type { OwedRule } from './types'

export function ruleOf(path: string): OwedRule {
  // Looked at only now: a rule may itself import the list of owed calls.
  const files = import.meta.glob<{ default: OwedRule }>('/src/domain/**/*.owed.ts', { eager: true })
  return Object.values(files).find((file) => file.default.path === path)?.default ?? { path }
}
