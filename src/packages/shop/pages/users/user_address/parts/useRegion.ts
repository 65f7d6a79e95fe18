import { reactive, shallowRef } from 'vue'
import type { RegionOption } from '@/domain/region/regions'
import { tellFailure } from '@/request/outcome/tellFailure'
import type { AddressForm } from './addressFault'
import { cityList, optionOf, readAddress, regionOf } from './regionTree'

/** The region of the address, and the wheels to choose it. */
export function useRegion(form: AddressForm) {
  const wheels = reactive({ show: false, start: [] as string[] })
  const provinces = shallowRef<RegionOption[]>([])

  async function loadProvinces() {
    if (provinces.value.length === 0) provinces.value = (await cityList()).map(optionOf)
  }

  /** Opens the wheels at the region with these names. */
  async function ask(start: string[]) {
    Object.assign(wheels, { show: true, start })
    await loadProvinces().catch((reason) => {
      wheels.show = false
      tellFailure(reason)
    })
  }

  /**
   * Takes an address from the map. If it does not name the whole region, the learner picks one: the
   * former region belongs to another place.
   */
  async function takeAddress(address: string) {
    Object.assign(form, { address: undefined, detail: address })
    // The wheels report a failure when they open.
    await loadProvinces().catch(() => {})
    // The learner may have typed on while the provinces were loading.
    const { region, street } = readAddress(form.detail, provinces.value)
    form.detail = street
    const isWhole = region.length > 0 && !region.at(-1)!.children
    if (isWhole) form.address = regionOf(region)
    else await ask(region.map(({ text }) => text))
  }

  return { wheels, provinces, loadProvinces, ask, takeAddress }
}
