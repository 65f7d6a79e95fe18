import { computed, reactive } from 'vue'
import { silent } from '@/request/school/calls'
import { useRootStore } from '@/store'
import { categoryOf, isSelfStudy } from '@/store/learnersMajor'
import type { OpenPage } from '@/platform/pages'

/** Pages whose link has done its duty: the learner has asked for another major, or left the tab. */
const left = reactive(new WeakSet<OpenPage>())

/** What the tab is about: the learner's major or, for now, that of the link which opened it. */
export function majorOnShow(page: OpenPage) {
  const store = useRootStore()
  /** A self-study major cannot be shown so: its courses go by a region that the link does not name. */
  const visited = computed(() => {
    const { majorId } = page.query
    const { majorDicts, curMajorId } = store
    if (!majorId || left.has(page) || majorId == curMajorId || isSelfStudy(majorDicts, majorId))
      return undefined
    return categoryOf(majorDicts, majorId)?.children.find(({ value }) => value == majorId)
  })
  return reactive({
    visited,
    majorId: computed(() => visited.value?.value ?? store.curMajorId),
    label: computed(() => visited.value?.label ?? store.curMajor.label),
    flags: computed(() =>
      visited.value
        ? { ...silent, under: { orgDeptId: store.orgDeptId, specialtyId: visited.value.value } }
        : silent,
    ),
    /** The same link opens the tab anew after that. */
    endVisit() {
      left.add(page)
      page.fullPath = page.definition.path
    },
  })
}
