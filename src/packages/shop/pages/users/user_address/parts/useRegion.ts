import { reactive, shallowRef } from 'vue'
import type { RegionOption } from '@/domain/region/regions'
import { tellFailure } from '@/request/outcome/tellFailure'
import type { AddressForm } from './addressFault'
import { cityList, optionOf, readAddress, regionOf } from './regionTree'

/** The region of the form's address, and the wheels that it is picked with. */
export function useRegion(form: AddressForm) {
  const wheels = reactive({ show: false, start: [] as string[] })
  const provinces = shallowRef<RegionOption[]>([])

  async function loadProvinces() {
    if (provinces.value.length === 0) provinces.value = (await cityList()).map(optionOf)
  }

  /** Asks for the region, beginning at the one that these names lead to. */
  async function ask(start: string[]) {
    Object.assign(wheels, { show: true, start })
    await loadProvinces().catch((reason) => {
      wheels.show = false
      tellFailure(reason)
    })
  }

  /** The region comes with an address from the map, or is asked for: the former one is another place's. */
  async function takeAddress(address: string) {
    form.address = undefined
    // Whoever is asked for the region is told when there are none.
    await loadProvinces().catch(() => {})
    const { region, street } = readAddress(address, provinces.value)
    form.detail = street
    const isWhole = region.length > 0 && !region.at(-1)!.children
    if (isWhole) form.address = regionOf(region)
    else await ask(region.map(({ text }) => text))
  }

  return { wheels, provinces, loadProvinces, ask, takeAddress }
}
