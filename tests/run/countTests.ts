import { writeFileSync } from 'node:fs'
import type { Reporter, TestModule } from 'vitest/node'

export interface TestCount {
  passed: number
  failed: { file: string; name: string }[]
  /** Files that failed to load, and errors outside the tests. */
  otherErrors: number
}

/** Passes the outcome of the tests to the command that started them. */
export default class CountTests implements Reporter {
  onTestRunEnd(modules: readonly TestModule[], errors: readonly unknown[]) {
    const tests = (state: 'passed' | 'failed') =>
      modules.flatMap((module) => [...module.children.allTests(state)])
    const count: TestCount = {
      passed: tests('passed').length,
      failed: tests('failed').map(({ module, name }) => ({ file: module.moduleId, name })),
      otherErrors: errors.length + modules.flatMap((module) => module.errors()).length,
    }
    writeFileSync(process.env.COUNT_FILE!, JSON.stringify(count))
  }
}
