import { readStoredUnder } from '@/platform/storage'
import { owedPrefix } from '@/request/owed/prefix'

/** Sends what an earlier run or another window left behind. Most starts load no code for this. */
export async function sendWhatIsOwed() {
  if ((await readStoredUnder(owedPrefix)).length === 0) return
  const owed = await import('@/request/owed').catch(() => undefined)
  await owed?.sendAllOwed()
}
