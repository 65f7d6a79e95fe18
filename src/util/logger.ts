/** The console for one module: each of its lines ends with " at " and the module's name. */
export function logger(module: string) {
  const write =
    (level: 'log' | 'info' | 'warn' | 'error') =>
    (...said: unknown[]) =>
      console[level](...said, `at ${module}`)
  return { log: write('log'), info: write('info'), warn: write('warn'), error: write('error') }
}
