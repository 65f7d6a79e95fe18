import { readStoredUnder } from '@/platform/storage'
import { owedPrefix } from '@/request/owed/prefix'

/** What an earlier run or another window left goes out. Most starts fetch no code for that. */
export async function sendWhatIsOwed() {
  if ((await readStoredUnder(owedPrefix)).length === 0) return
  const owed = await import('@/request/owed').catch(() => undefined)
  await owed?.sendAllOwed()
}
