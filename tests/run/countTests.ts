import { writeFileSync } from 'node:fs'
import type { Reporter, TestModule } from 'vitest/node'

/** Hands the number of tests on to the command that started them. */
export default class CountTests implements Reporter {
  onTestRunEnd(modules: readonly TestModule[]) {
    const tests = modules.flatMap((module) => [...module.children.allTests()])
    const count = (state: string) => tests.filter((test) => test.result().state === state).length
    const text = JSON.stringify({ passed: count('passed'), failed: count('failed') })
    writeFileSync(process.env.COUNT_FILE!, text)
  }
}
