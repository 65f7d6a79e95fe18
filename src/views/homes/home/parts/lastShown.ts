import { watch, type Ref } from 'vue'
import { getStorage, setStorage } from '@/platform/storage'
import type { Loadable } from '@/request/loadable'

interface Shown {
  /** School, member and major. */
  owner: string
  contents: Record<string, unknown>
  bannerShape: number
}

/** Signing out removes it. */
const key = 'homeShown'

/** Fills the home tab with what it showed last, and keeps what it shows for the next start. */
export function keepLastShown(
  parts: Record<string, Loadable<unknown>>,
  bannerShape: Ref<number>,
  owner: () => string,
) {
  const last = getStorage<Shown>(key)
  if (last && last.owner === owner()) {
    bannerShape.value = last.bannerShape
    for (const [name, content] of Object.entries(last.contents)) parts[name]?.standIn(content)
  }

  /** Nothing while answers are on their way, so that it is written once for all of them. */
  function shown(): Omit<Shown, 'owner'> | undefined {
    const all = Object.entries(parts)
    if (all.some(([, part]) => part.isLoading || part.state === 'loading')) return
    const answered = all.filter(([, part]) => part.state !== 'failed')
    const contents = Object.fromEntries(answered.map(([name, part]) => [name, part.content]))
    return { contents, bannerShape: bannerShape.value }
  }
  watch(shown, (now) => now && setStorage(key, { ...now, owner: owner() }), { flush: 'post' })
}
