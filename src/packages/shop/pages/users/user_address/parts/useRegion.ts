import { reactive, shallowRef } from 'vue'
import type { RegionOption } from '@/domain/region/regions'
import { addressText } from '@/domain/shop/address/addressText'
import type { District } from '@/domain/shop/address/calls'
import { refusal } from '@/request/outcome/failure'
import { tellFailure } from '@/request/outcome/tellFailure'
import type { AddressForm } from './addressFault'
import { cityList, optionOf, readAddress, regionOf } from './regionTree'

const isWhole = (region: RegionOption[]) => region.length > 0 && !region.at(-1)!.children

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
    if (isWhole(region)) form.address = regionOf(region)
    else await ask(region.map(({ text }) => text))
  }

  /** A region that an office has typed has no id. If its names do not tell it, the learner picks one. */
  async function withId(address: District) {
    if (Number(address.cityId)) return address
    await loadProvinces()
    const { region, street } = readAddress(addressText(address), provinces.value)
    if (isWhole(region) && !street) return regionOf(region)
    form.address = undefined
    void ask(region.map(({ text }) => text))
    throw refusal('请选择所在地区')
  }

  return { wheels, provinces, loadProvinces, ask, takeAddress, withId }
}
