import { categoriesOfMajors } from '../getters'
import { openMajorSelection } from '../majorSelection'
import type { RootState } from '../state'
import type { Id, MajorCategory } from '../types'

/** Another major has other subjects, so the chosen subject goes with the old one. */
export function changeMajor(state: RootState, majorId: Id | null | undefined) {
  if (majorId != state.curMajorId) state.curSubjectId = null
  state.curMajorId = majorId
}

/** The category that decides what happens while no major is chosen. */
const leadingCategory = (state: RootState) => categoriesOfMajors(state.majorDicts)[0]

/** Takes the dictionary's first major. Self-study learners have to choose for themselves. */
export function takeFirstMajor(state: RootState) {
  const leading = leadingCategory(state)
  const first = leading?.children[0]
  if (!first) return
  if (leading.code === 'zk') {
    changeMajor(state, null)
    openMajorSelection()
  } else {
    changeMajor(state, first.value)
    state.isZk = false
  }
}

/** Categories of the dictionary that hold a major. */
export const categoriesWith = (state: RootState, majorId: unknown) =>
  categoriesOfMajors(state.majorDicts).filter((category) =>
    category.children.some((major) => major.value == majorId),
  )

export function majorMutations(state: RootState) {
  return {
    setCurMajorId(majorId?: Id | null) {
      changeMajor(state, majorId)
    },

    setMajorDicts(dictionary?: MajorCategory[]) {
      const majorDicts = (dictionary ?? []).map((category) => ({
        ...category,
        children: (category.children ?? []).map((major) => ({
          ...major,
          children: [...(major.children ?? [])],
        })),
      }))
      state.majorDicts = majorDicts
      state.isHasZk = majorDicts.some(({ code }) => code === 'zk')

      const leading = leadingCategory(state)
      if (!leading?.children.length) return
      if (!state.curMajorId && leading.code === 'zk') return openMajorSelection()
      const holding = categoriesWith(state, state.curMajorId).at(-1)
      if (state.curMajorId && holding) state.isZk = holding.code === 'zk'
      else takeFirstMajor(state)
    },
  }
}
