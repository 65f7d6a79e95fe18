import { computed, ref, watch } from 'vue'
import { currentProvince } from '@/domain/major/currentProvince'
import { selfStudyRegions } from '@/domain/major/selfStudyRegions'
import { silent } from '@/request/school/calls'
import { isGood, type Answer } from '@/request/outcome/failure'
import { loadable } from '@/request/load/loadable'
import { tellFailure } from '@/request/outcome/tellFailure'
import { useRootStore } from '@/store'
import { zKGetZkSpecialty } from '@/store/api/selfStudy'
import type { FavorMajor, Id } from '@/store/types'
import { regionOfLearner } from './pickRules'
import type { ShownRegion } from './shownRegion'

interface SpecialtyGroup {
  label: string
  value: Id
  children: FavorMajor[]
}

const isEmpty = (groups: SpecialtyGroup[]) => groups.every(({ children }) => children.length === 0)

/** What the shown region offers for self-study: exam types, and the specialties of one of them. */
export function selfStudyLists({ region: shown, lookAt }: ShownRegion) {
  const store = useRootStore()
  /** The province that the phone is in. */
  const located = ref('')
  const isLocating = ref(false)
  const zkList = selfStudyRegions()
  const region = computed(() => regionOfLearner(zkList.content, shown.value, located.value))
  const zkTypeList = computed(() => region.value?.children ?? [])
  const zkNavActive = ref(0)
  /** The type whose specialties are loading. */
  const zkNavAwaited = ref<number>()
  const zkMajorList = loadable(askForSpecialties, { initial: [], isEmpty })
  let listedRegion: Id | undefined

  /**
   * Loads one group after the other. A group that fails keeps its previous entries. Fails only if
   * that leaves nothing to choose from.
   */
  async function askForSpecialties(): Promise<Answer & { data?: SpecialtyGroup[] }> {
    const type = zkNavAwaited.value!
    const groups: SpecialtyGroup[] = []
    let refusal: Answer | undefined
    for (const group of zkTypeList.value[type]?.children ?? []) {
      if (type !== zkNavAwaited.value) break
      const { data, ...answer } = await zKGetZkSpecialty({ regionId: group.value }, silent)
      if (!isGood(answer)) refusal = answer
      const children = data?.map((specialty) => ({
        ...specialty,
        value: specialty.majorId,
        label: specialty.majorName,
        adress: listedRegion,
      }))
      groups.push({ ...group, children: isGood(answer) ? (children ?? []) : listedIn(group.value) })
    }
    if (refusal && isEmpty(groups)) return refusal
    if (refusal) tellFailure(refusal)
    return { code: 200, data: groups }
  }

  const listedIn = (groupId: Id): FavorMajor[] =>
    zkMajorList.content.find(({ value }) => value === groupId)?.children ?? []

  /** Marks the type only when all of its specialties have loaded. */
  async function showType(index: number) {
    zkNavAwaited.value = index
    const isTaken = await zkMajorList.load()
    if (zkMajorList.isLoading || zkNavAwaited.value !== index) return
    if (isTaken || zkMajorList.state === 'failed') zkNavActive.value = index
    zkNavAwaited.value = undefined
  }

  async function zKGetMajorTree() {
    if (shown.value?.value != listedRegion) {
      zkList.clear()
      zkMajorList.clear()
      zkNavActive.value = 0
    }
    if (!(await zkList.load())) return
    listedRegion = region.value?.value
    // The learner may have chosen another region meanwhile.
    if (listedRegion && !shown.value?.value)
      lookAt({ label: shown.value?.label ?? located.value, value: listedRegion })
    await showType(zkTypeList.value[zkNavActive.value] ? zkNavActive.value : 0)
  }

  // The learner's own region may arrive only while the page is open.
  watch(
    () => store.adress,
    (own) => own && shown.value?.value != listedRegion && void zKGetMajorTree(),
  )

  return {
    isLocating,
    zkList,
    zkTypeList,
    zkMajorList,
    zkNavActive,
    zkNavAwaited,
    showType,

    /**
     * Lists what the learner's region offers. Without a region, uses the province that the phone is
     * in.
     */
    async loadSelfStudy() {
      if (!store.isHasZk) return zkList.fill([])
      if (shown.value) return zKGetMajorTree()
      isLocating.value = true
      located.value = (await currentProvince()) ?? ''
      isLocating.value = false
      // The learner may have chosen a region by hand meanwhile.
      if (located.value && !shown.value) await zKGetMajorTree()
    },
  }
}
