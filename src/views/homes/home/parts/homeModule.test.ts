import { createPinia, setActivePinia } from 'pinia'
import { effectScope, reactive } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import { tabBar } from '@/platform/tabBar'
import { updateMemberMajor } from '@/store/api/member'
import { useRootStore } from '@/store'
import * as api from './homeApi'
import { homeModule } from './homeModule'

vi.mock('./homeApi')
vi.mock('@/store/api/member')
vi.mock('@/store/loader')

const openHome = () => effectScope(true).run(() => reactive(homeModule.setup({} as never)))!

beforeEach(() => {
  vi.resetAllMocks()
  for (const call of Object.values(api)) vi.mocked(call).mockResolvedValue({ code: 500 })
  setActivePinia(createPinia())
})

const home3 = { pageUrl: '/views/homes/home3/home3', themeColor: 'red' }
const standard = { pageUrl: '/views/homes/home1/home1' }

test.each([
  ['the school’s own', { code: 200, data: home3 }, home3],
  ['the first when the school names none', { code: 200 }, standard],
  ['the one held so far when the service fails', { code: 'fail' }, { pageUrl: 'held' }],
])('The template is %s', async (_name, answer, template) => {
  const home = openHome()
  home.template = { pageUrl: 'held' }
  vi.mocked(api.getHomeTemplate).mockResolvedValue(answer)
  await home.getHomeTemplate()
  expect(home.template).toEqual(template)
})

test('A designed page that is gone gives way to the first template', async () => {
  const home = openHome()
  home.themePageId = '7'
  await home.getHomeTemplate()
  expect(home.template).toEqual(standard)
  expect(api.getHomeTemplate).not.toHaveBeenCalled()
})

test('The template colours the app and its tab bar', async () => {
  vi.mocked(api.getHomeTemplate).mockResolvedValue({ code: 200, data: home3 })
  await openHome().getHomeTemplate()
  expect(useRootStore().themeName).toBe('red')
  expect(tabBar.selectedColor).toBe('#fe0000')
  expect(
    tabBar.items.map((item) => item.selectedIconPath.replace('static/img/tabbar/', '')),
  ).toEqual([1, 2, 3, 5, 4].map((number) => `red/tab${number}_sel.png`))
})

test('A chip brings the lists and the practice of its major', async () => {
  const home = openHome()
  useRootStore().userInfo = { userId: 1 }
  await home.changeMemberMajor({ value: 12, label: '一级消防工程师' })
  expect(useRootStore().curMajorId).toBe(12)
  expect(updateMemberMajor).toHaveBeenCalledWith({ userId: 1, majorId: 12 })
  expect(vi.mocked(api.getCourses).mock.calls.map(([data]) => data.courseType)).toEqual([
    undefined,
    1,
    5,
  ])
  expect(api.knowledgeRecord).toHaveBeenCalledWith(12, { noLoading: true })
  expect(api.getEveryDayData).toHaveBeenCalledWith({ specialtyId: 12 }, { noLoading: true })
})

test('The answer for the major left before does not replace that for the new one', async () => {
  const home = openHome()
  const course = (courseName: string) => ({ code: 200, data: [{ courseId: 1, courseName }] })
  let answerFirst = (_answer: ReturnType<typeof course>) => {}
  vi.mocked(api.getCourses)
    .mockReturnValueOnce(new Promise((resolve) => (answerFirst = resolve)))
    .mockResolvedValueOnce(course('新专业'))
  const first = home.getCourses()
  await home.getCourses()
  answerFirst(course('旧专业'))
  await first
  expect(home.courseList.map(({ courseName }) => courseName)).toEqual(['新专业'])
})

test('The exam countdown goes when the major has no exam date', async () => {
  const home = openHome()
  const next = { year: 2027, overTime: '2020-01-01' }
  vi.mocked(api.getTimeAxis).mockResolvedValueOnce({ code: 200, data: [next] })
  await home.getTimeAxis()
  expect(home.timeAxis).toEqual({ ...next, dayCount: 0 })
  vi.mocked(api.getTimeAxis).mockResolvedValueOnce({ code: 200, data: [] })
  await home.getTimeAxis()
  expect(home.timeAxis).toEqual({})
})
