import { computed, reactive } from 'vue'
import { silent } from '@/request/school/calls'
import { useRootStore } from '@/store'
import { categoryOf, isSelfStudy } from '@/store/learnersMajor'
import type { OpenPage } from '@/platform/pages'

/**
 * Pages whose link no longer counts, because the learner has chosen another major or left the tab.
 */
const left = reactive(new WeakSet<OpenPage>())

/**
 * The major that the tab shows: the learner's own or, for now, the one in the link that opened the
 * tab.
 */
export function majorOnShow(page: OpenPage) {
  const store = useRootStore()
  /**
   * The major in the link. It cannot be a self-study major, whose courses depend on a region that
   * the link does not name.
   */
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
    /** Also resets the page's address, so that the same link can open the tab again. */
    endVisit() {
      left.add(page)
      page.fullPath = page.definition.path
    },
  })
}
