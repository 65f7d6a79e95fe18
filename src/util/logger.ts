/** Phone and ID numbers, wherever they occur. */
const personalNumber = /(^|\D)(?:1[3-9]\d{9}|\d{17}[\dx])(?!\d)/gi
const masked = (said: unknown) =>
  typeof said === 'string' ? said.replace(personalNumber, '$1***') : said

/** A console for one module. Each line ends with " at " and the module's name. */
export function logger(module: string) {
  const write =
    (level: 'log' | 'info' | 'warn' | 'error') =>
    (...said: unknown[]) =>
      console[level](...said.map(masked), `at ${module}`)
  return { log: write('log'), info: write('info'), warn: write('warn'), error: write('error') }
}

export type Logger = ReturnType<typeof logger>
