import type { OwedRule } from './types'

export function ruleOf(path: string): OwedRule {
  // Loaded only when needed: a rule may itself import the list of pending requests.
  const files = import.meta.glob<{ default: OwedRule }>('/src/domain/**/*.owed.ts', { eager: true })
  return Object.values(files).find((file) => file.default.path === path)?.default ?? { path }
}
