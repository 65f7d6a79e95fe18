import { fileURLToPath } from 'node:url'
import { defineConfig } from 'vitest/config'

/** The browser journeys. `npm run journeys` builds the app and runs them. */
export default defineConfig({
  test: {
    root: fileURLToPath(new URL('..', import.meta.url)),
    include: ['tests/journeys/**/*.ts'],
    // The school's years and days are China's, wherever the journeys run.
    env: { TZ: 'Asia/Shanghai' },
    globalSetup: ['tests/browser/serve.ts'],
    // Every journey has its own phone and school, so the files can share everything else.
    isolate: false,
    // Each one keeps a browser busy, which needs some room: a machine with eight processors runs
    // six.
    maxWorkers: '75%',
    testTimeout: 120_000,
    hookTimeout: 30_000,
    // As long as the browser waits for something that a journey wants to see.
    expect: { poll: { timeout: 20_000 } },
    // The stack of a failure begins at the journey's own line.
    onStackTrace: (_error, { file }) => !file.includes('/tests/browser/'),
  },
})
