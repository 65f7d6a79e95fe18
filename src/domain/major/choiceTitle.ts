import { useRootStore } from '@/store'

/**
 * What a learner has to choose before there are courses. A school without majors lists them by
 * year.
 */
export const choiceTitle = () => (useRootStore().hasMajors ? '选择专业' : '选择年度')
