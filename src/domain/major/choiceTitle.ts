import { useRootStore } from '@/store'

/** What a learner has to choose before there are courses. A school without majors goes by years. */
export const choiceTitle = () => (useRootStore().hasMajors ? '选择专业' : '选择年度')
