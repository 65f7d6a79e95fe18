import { watch, type Ref } from 'vue'
import { config } from '@/config'
import type { OpenPage } from '@/platform/pages'
import { dropStill, keepStill } from '@/platform/storage/stillPicture'
import { getStorage, setStorage, wasStorageRead } from '@/platform/storage'
import type { Loadable } from '@/request/load/loadable'

interface Shown {
  /** School, member and major. */
  owner: string
  contents: Record<string, unknown>
  bannerShape: number
}

/** Signing out removes it. */
const key = 'homeShown'

/** How long the pictures in the answers get to load, in milliseconds. */
const untilDrawn = 300

/**
 * Whether the next start opens this tab. It must be able to read the storage, skip the guide, and
 * not return to the build's own school.
 */
const startsHere = () =>
  wasStorageRead() &&
  getStorage('startFlag') &&
  (!config.lockOrgId || config.lockOrgId == getStorage('lockOrgId'))

/** Fills the home tab with what it showed last, and stores what it shows for the next start. */
export function keepLastShown(
  page: OpenPage,
  parts: Record<string, Loadable<unknown>>,
  bannerShape: Ref<number>,
  owner: () => string,
) {
  const last = getStorage<Shown>(key)
  if (last && last.owner === owner()) {
    bannerShape.value = last.bannerShape
    for (const [name, content] of Object.entries(last.contents)) parts[name]?.standIn(content)
  }

  /** Returns nothing while requests are pending, so that one write covers all answers. */
  function shown(): Omit<Shown, 'owner'> | undefined {
    const all = Object.entries(parts)
    if (all.some(([, part]) => part.isLoading || part.state === 'loading')) return
    const answered = all.filter(([, part]) => part.state !== 'failed')
    const contents = Object.fromEntries(answered.map(([name, part]) => [name, part.content]))
    return { contents, bannerShape: bannerShape.value }
  }

  let isCurrent = false
  function keep(now: ReturnType<typeof shown>) {
    isCurrent = Object.keys(now?.contents ?? {}).length === Object.keys(parts).length
    if (!now) return
    setStorage(key, { ...now, owner: owner() })
    if (!isCurrent) dropStill()
    else setTimeout(() => isCurrent && startsHere() && keepStill(page), untilDrawn)
  }
  watch(shown, keep, { flush: 'post' })
}
