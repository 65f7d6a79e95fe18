import { computed, ref } from 'vue'
import { usePagedList, type ListPage, type PagedList } from '@/request/load/usePagedList'
import { definePageModule } from '@/platform/pages'
import { silent } from '@/request/school/calls'
import { getCourseList, type ListedType } from '@/domain/course/courseLists'
import { rowsOf } from '@/request/load/rowsOf'
import type { CourseRow } from '@/domain/course/types'
import { useRootStore } from '@/store'

const packages = 5
const lives = 2

const allTabs: { name: ListedType; title: string }[] = [
  { name: packages, title: '推荐套餐' },
  { name: 1, title: '精选课堂' },
  { name: lives, title: '直播课堂' },
]

export const coursesModule = definePageModule('coursesModule', (page) => {
  const store = useRootStore()
  const { industryId, year } = page.query
  const type = ref((Number(page.query.type) || packages) as ListedType)
  const tabs = computed(() => allTabs.filter(({ name }) => store.isFullClient || name !== lives))
  /** The learner has asked for this very tab, so it stays open even if it is empty. */
  let isChosen = type.value === lives
  let latest = 0

  const ask = (courseType: ListedType, { num, size }: ListPage) =>
    rowsOf(getCourseList({ pageNum: num, pageSize: size, courseType, industryId, year }, silent))

  /** Many schools have no packages, so an empty tab gives way to the first one with courses. */
  async function load(asked: ListPage) {
    const call = ++latest
    const rows = await ask(type.value, asked)
    if (isChosen || rows.length > 0 || list.rows.length > 0) return rows
    for (const { name } of tabs.value) {
      const others = name === type.value ? [] : await ask(name, asked)
      // The learner may have chosen a tab or another subject meanwhile.
      if (call !== latest) break
      if (others.length === 0) continue
      type.value = name
      return others
    }
    return rows
  }
  const list: PagedList<CourseRow> = usePagedList(load, { size: 5 })

  return {
    type,
    tabs,
    /** Set when the page was opened for one year of an industry, instead of the learner's major. */
    industryId,
    list,

    selectType(chosen: ListedType) {
      isChosen = true
      type.value = chosen
      page.scroller?.scrollTo(0, 0)
      return list.restart({ clear: true })
    },
  }
})
