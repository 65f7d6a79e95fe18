import { fileURLToPath } from 'node:url'
import { defineConfig } from 'vitest/config'

/** The browser journeys. `npm run journeys` builds the app and runs them. */
export default defineConfig({
  test: {
    root: fileURLToPath(new URL('..', import.meta.url)),
    include: ['tests/journeys/**/*.ts'],
    // The school's years and days are those of China, wherever the journeys run.
    env: { TZ: 'Asia/Shanghai' },
    globalSetup: ['tests/browser/serve.ts'],
    // Every journey has a phone and a school of its own; the files can share the rest.
    isolate: false,
    // Each keeps a browser busy, which needs room beside it: six on a machine of eight processors.
    maxWorkers: '75%',
    testTimeout: 120_000,
    hookTimeout: 30_000,
    // As long as the browser waits for what a journey wants to see.
    expect: { poll: { timeout: 20_000 } },
  },
})
