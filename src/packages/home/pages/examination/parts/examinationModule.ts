import { computed, ref } from 'vue'
import { usePagedList } from '@/components/list/usePagedList'
import { definePageModule } from '@/platform/pages'
import { quiet } from '@/request/calls'
import { loadable } from '@/request/heldAnswer'
import { newsList } from '@/domain/news/newsList'
import { rowsOf } from '@/request/rowsOf'
import type { NewsItem } from '@/domain/news/types'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import * as api from './examApi'
import { useTimeAxis } from './useTimeAxis'

/** 0 is the guide, "a" the dates of the exam, every other number one type of news. */
export type GuideTab = number | 'a'

export const examinationModule = definePageModule('examinationModule', (page) => {
  const store = useRootStore()
  const active = ref<GuideTab>(page.query.tab === 'a' ? 'a' : Number(page.query.tab) || 0)
  /** Empty for all regions. */
  const dictLabelId = ref('')
  /** Empty for everything of the news type that is shown. */
  const typeNameId = ref<Id>('')

  const regions = loadable<api.Province[]>([])
  const newsTypes = loadable<api.NewsType[]>([])
  const classTypes = loadable<api.NewsType[]>([])

  const exam = useTimeAxis(() => ({
    majorId: store.curMajorId,
    province: (active.value === 'a' && dictLabelId.value) || undefined,
  }))

  const showsNews = computed(() => active.value !== 'a' && active.value > 0)

  let regionsArrive: Promise<unknown> | undefined
  function getProvinces() {
    regionsArrive = regions.load(api.getProvinces({ dictType: 'sys_province_type' }, quiet))
  }

  let typesArrive: Promise<unknown> | undefined
  function getNowsType() {
    typesArrive = newsTypes.load(api.getNowsType({ parentId: 0 }, quiet))
  }

  /** The page may open on a tab whose type is not known yet. */
  async function shownType() {
    await typesArrive
    return newsTypes.content.value[Number(active.value) - 1]
  }

  async function getNowsType2() {
    const parentId = (await shownType())?.newsTypeId
    if (parentId) await classTypes.load(api.getNowsType({ parentId }, quiet))
  }

  const list = usePagedList<NewsItem>(async ({ num, size }) => {
    if (!showsNews.value) return []
    if (newsTypes.outcome.value === 'refused') getNowsType()
    const type = await shownType()
    if (newsTypes.outcome.value === 'refused') return
    const asked = {
      majorId: store.curMajorId,
      province: dictLabelId.value,
      typeId: typeNameId.value || type?.newsTypeId,
      pageNum: num,
      pageSize: size,
    }
    return rowsOf(newsList(asked, quiet))
  })

  /** The dates differ between regions, so that one is always chosen for them: the last, at first. */
  async function getTimeAxis() {
    if (active.value === 'a' && !dictLabelId.value) {
      await regionsArrive
      if (active.value === 'a') dictLabelId.value ||= regions.content.value.at(-1)?.dictLabel ?? ''
    }
    await exam.getTimeAxis()
  }

  return {
    active,
    dictLabelId,
    typeNameId,
    regionList: regions.content,
    newsTypes: newsTypes.content,
    classTypes: classTypes.content,
    list,
    showsNews,
    timeAxis: exam.timeAxis,
    progress: exam.progress,
    getTimeAxis,

    /** Ends once the tabs are known. */
    async loadData() {
      getProvinces()
      getNowsType()
      void getTimeAxis()
      if (showsNews.value) void getNowsType2()
      await typesArrive
    },

    async changeTab(tab: GuideTab) {
      active.value = tab
      dictLabelId.value = ''
      typeNameId.value = ''
      classTypes.clear()
      if (!showsNews.value) return getTimeAxis()
      void getNowsType2()
      await list.restart({ clear: true })
    },

    /** Loads what the filter now asks for. */
    fillNewList: () => (showsNews.value ? list.restart({ clear: true }) : getTimeAxis()),
  }
})
