import { shallowRef } from 'vue'
import { toast } from '@/platform/feedback'
import { networkMessage } from '@/request/outcome/failure'
import { loadRegions, type RegionOption } from './regions'

/** The provinces for a picker. If they do not load, `fetchRegions` says why and returns false. */
export function useRegions() {
  const provinces = shallowRef<RegionOption[]>([])

  async function fetchRegions() {
    try {
      if (provinces.value.length === 0) provinces.value = await loadRegions()
      return true
    } catch {
      toast(networkMessage)
      return false
    }
  }
  return { provinces, fetchRegions }
}
