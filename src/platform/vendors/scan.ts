import { plugin } from '../plugins'

export const canScan = () => Boolean(plugin('scanner'))

/** The text of a scanned code. Rejects when nothing was scanned. */
export async function scanCode(): Promise<string> {
  const scanner = plugin('scanner')
  if (scanner) return scanner.scan()
  throw new Error('No code scanner here')
}
