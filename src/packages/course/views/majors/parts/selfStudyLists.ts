import { ref } from 'vue'
import { quiet } from '@/request/calls'
import { currentProvince } from '@/domain/major/currentProvince'
import * as api from '@/store/api/selfStudy'
import type { ZkTreeNode } from '@/store/api/selfStudy'
import { useRootStore } from '@/store'
import type { FavorMajor, Id } from '@/store/types'
import { regionOfLearner } from './pickRules'

interface SpecialtyGroup {
  label: string
  value: Id
  children: FavorMajor[]
}

/** What the learner's region offers for self-study: exam types, and the specialties of one. */
export function selfStudyLists() {
  const store = useRootStore()
  const area = ref({ label: '湖南', value: null as Id | null })
  const zkList = ref<ZkTreeNode[]>([])
  const zkTypeList = ref<ZkTreeNode[]>([])
  const zkMajorList = ref<SpecialtyGroup[]>([])
  const zkNavActive = ref(0)
  /** The type whose specialties are on their way. */
  const zkNavAwaited = ref<number>()
  const progress = ref<'locating' | 'loading' | 'failed' | 'done'>('loading')

  let latest = 0
  let listedRegion: Id | undefined

  async function zKGetMajorTree() {
    const run = ++latest
    const regionId = (store.adress || undefined)?.value
    if (regionId != listedRegion) {
      zkTypeList.value = zkMajorList.value = []
      zkNavActive.value = 0
    }
    progress.value = 'loading'
    const { code, data } = await api.zKGetMajorTree({}, quiet)
    if (run !== latest) return
    if (code !== 200) {
      progress.value = 'failed'
      return
    }
    zkList.value = data?.[0]?.children ?? []
    const region = regionOfLearner(zkList.value, store.adress, area.value.label)
    if (region && !regionId) {
      area.value = { label: (store.adress || area.value).label, value: region.value }
      store.setAdress({ label: area.value.label, value: region.value })
    }
    listedRegion = region?.value
    zkTypeList.value = region?.children ?? []
    await showType(zkTypeList.value[zkNavActive.value] ? zkNavActive.value : 0)
  }

  /** The mark moves together with the specialties, once all of them are there. */
  async function showType(index: number) {
    const run = ++latest
    zkNavAwaited.value = index
    let isFailed = false
    const groups: SpecialtyGroup[] = []
    for (const group of zkTypeList.value[index]?.children ?? []) {
      const specialties = await zKGetZkSpecialty(group)
      if (run !== latest) return
      isFailed ||= !specialties
      groups.push({ ...group, children: specialties ?? listedIn(group) })
    }
    zkMajorList.value = groups
    zkNavActive.value = index
    zkNavAwaited.value = undefined
    const isEmpty = groups.every(({ children }) => children.length === 0)
    progress.value = isFailed && isEmpty ? 'failed' : 'done'
  }

  const listedIn = (group: ZkTreeNode) =>
    zkMajorList.value.find(({ value }) => value === group.value)?.children ?? []

  async function zKGetZkSpecialty(group: ZkTreeNode): Promise<FavorMajor[] | undefined> {
    const { code, data } = await api.zKGetZkSpecialty({ regionId: group.value }, quiet)
    if (code !== 200) return undefined
    return (data ?? []).map((specialty) => ({
      ...specialty,
      value: specialty.majorId,
      label: specialty.majorName,
      adress: listedRegion,
    }))
  }

  return {
    area,
    zkList,
    zkTypeList,
    zkMajorList,
    zkNavActive,
    zkNavAwaited,
    progress,
    zKGetMajorTree,
    showType,

    /** Lists what the learner's region offers; without a region, that of the place they are in. */
    async loadSelfStudy() {
      if (!store.isHasZk) return
      if (store.adress) return zKGetMajorTree()
      progress.value = 'locating'
      const province = await currentProvince()
      // The learner may have chosen a region by hand meanwhile.
      if (province && !store.adress) {
        area.value.label = province
        await zKGetMajorTree()
      }
      if (progress.value === 'locating') progress.value = 'done'
    },
  }
}
