import { computed, ref } from 'vue'
import { usePagedList } from '@/request/load/usePagedList'
import { definePageModule } from '@/platform/pages'
import { silent } from '@/request/school/calls'
import { loadable, nothingToAsk } from '@/request/load/loadable'
import { getExamRegions, ownRegion } from '@/domain/exam/examRegions'
import { nextExam } from '@/domain/exam/nextExam'
import { newsList } from '@/domain/news/newsList'
import { rowsOf } from '@/request/load/rowsOf'
import type { NewsItem } from '@/domain/news/types'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import { within } from '@/util/within'
import * as api from './examApi'

const longestWait = 2000

/** 0 is the guide, "a" the dates of the exam, and any other number a type of news. */
export type GuideTab = number | 'a'

export const examinationModule = definePageModule('examinationModule', (page) => {
  const store = useRootStore()
  const active = ref<GuideTab>(page.query.tab === 'a' ? 'a' : Number(page.query.tab) || 0)
  /** Empty for all regions. */
  const dictLabelId = ref('')
  /** Empty for all kinds within the present type of news. */
  const typeNameId = ref<Id>('')

  const regionList = loadable(() => getExamRegions(silent), { initial: [] })
  const newsTypes = loadable(() => api.getNowsType({ parentId: 0 }, silent), { initial: [] })
  const classTypes = loadable(
    async () => {
      const parentId = (await shownType())?.newsTypeId
      return parentId ? api.getNowsType({ parentId }, silent) : nothingToAsk()
    },
    { initial: [] },
  )
  const timeAxis = nextExam({
    province: () => (active.value === 'a' && dictLabelId.value) || undefined,
  })

  const showsNews = computed(() => active.value !== 'a' && active.value > 0)

  let regionsArrive: Promise<unknown> = Promise.resolve()
  let typesArrive: Promise<unknown> | undefined

  /** The page may open on a news tab before the types have loaded. */
  async function shownType() {
    await typesArrive
    return newsTypes.content[Number(active.value) - 1]
  }

  const list = usePagedList<NewsItem>(
    async ({ num, size }) => {
      if (!showsNews.value) return []
      if (newsTypes.state === 'failed') {
        typesArrive = newsTypes.load()
        void classTypes.load()
      }
      const type = await shownType()
      if (newsTypes.state === 'failed') throw newsTypes.failure
      const asked = {
        majorId: store.curMajorId,
        province: dictLabelId.value,
        typeId: typeNameId.value || type?.newsTypeId,
        pageNum: num,
        pageSize: size,
      }
      return rowsOf(newsList(asked, silent))
    },
    { besides: [regionList, timeAxis, classTypes] },
  )

  /** The learner's own region if the list has it, or else the last one in the list. */
  const firstRegion = () =>
    ownRegion(regionList.content) ?? regionList.content.at(-1)?.dictLabel ?? ''

  /** The dates differ between regions. While their list is late, those for all regions show. */
  async function getTimeAxis() {
    if (active.value === 'a' && !dictLabelId.value) {
      timeAxis.clear()
      await within(longestWait, regionsArrive).catch(() => void timeAxis.load())
      await regionsArrive
      if (active.value === 'a') dictLabelId.value ||= firstRegion()
    }
    await timeAxis.load()
  }

  return {
    active,
    dictLabelId,
    typeNameId,
    regionList,
    newsTypes,
    classTypes,
    list,
    timeAxis,
    getTimeAxis,

    async loadData() {
      regionsArrive = regionList.load()
      typesArrive = newsTypes.load()
      await Promise.all([typesArrive, getTimeAxis(), showsNews.value && classTypes.load()])
    },

    async changeTab(tab: GuideTab) {
      active.value = tab
      dictLabelId.value = ''
      typeNameId.value = ''
      classTypes.clear()
      if (!showsNews.value) return getTimeAxis()
      void classTypes.load()
      await list.restart({ clear: true })
    },

    /** Reloads the tab after a change of the filter. */
    fillNewList: () => (showsNews.value ? list.restart({ clear: true }) : getTimeAxis()),
  }
})
