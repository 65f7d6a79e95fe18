import { plugin } from './plugins'

/** The text of a scanned code. Rejects when nothing was scanned. */
export async function scanCode(): Promise<string> {
  const scanner = plugin('scanner')
  if (scanner) return scanner.scan()
  throw new Error('No code scanner here')
}
