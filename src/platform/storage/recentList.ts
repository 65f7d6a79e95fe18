import { ageOf } from '@/util/ageOf'
import { getStorage, setStorage } from './index'

/**
 * What a busy service has accepted and may show only later. Entries are forgotten after `longest`
 * milliseconds. They survive a restart, because a phone often throws the app away when its learner
 * answers a message.
 */
export function recentList<Entry extends object>(key: string, longest: number) {
  type Kept = Entry & { at: number }
  const recent = () => (getStorage<Kept[]>(key) || []).filter(({ at }) => ageOf(at) < longest)
  return {
    recent,
    add: (entry: Entry) => setStorage(key, [...recent(), { ...entry, at: Date.now() }]),
    drop: (isMeant: (entry: Entry) => boolean) =>
      setStorage(
        key,
        recent().filter((entry) => !isMeant(entry)),
      ),
  }
}
