/*
 * Mounts four home templates with the same prepared major and compares what each makes of it:
 * logo, pictures, time format and number of rows. The `draw` helper opens a page, fills the lists
 * of the home module, mounts the template and returns its root with a finder for the rows of a
 * block. Later tests use the same helper for booking, prices and the sign-in of guests. Clock,
 * media queries and logos are set before each test.
 */
import { createApp, h, type Component, type SetupContext } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import { findPage } from '@/pages'
import * as pages from '@/platform/pages'
import { pageKey } from '@/platform/pages/hooks'
import { createOpenPage } from '@/platform/pages/openPage'
import { registerModuleCustom } from '@/platform/pages/pageModule'
import { loginPage } from '@/store/loginPage'
import { useRootStore } from '@/store'
import { startPhone } from '@tests/unit/phone'
import Home1 from './home1/Home1.vue'
import Home2 from './home2/Home2.vue'
import Home3 from './home3/Home3.vue'
import Home4 from './home4/Home4.vue'
import { homeModule } from './homeModule'

// Only `openOnce` is replaced, so that a tap can be checked by the address it passes on.
vi.mock(import('@/platform/pages'), async (original) => ({
  ...(await original()),
  openOnce: vi.fn(),
}))

// This replacement renders its slot at once, so the blocks inside it are in the document as soon
// as the template is mounted.
vi.mock('./blocks/FurtherDown.vue', () => ({
  default: (_props: unknown, { slots }: SetupContext) => slots.default!(),
}))

/**
 * The two pictures have different addresses, so a row reveals which of them the template chose.
 */
const course = (courseId: number) => ({
  courseId,
  courseName: `课程${courseId}`,
  icon: '/icon.png',
  iconZfx: '/wide.png',
  salePrice: 399,
})
const seven = [1, 2, 3, 4, 5, 6, 7]

beforeEach(async () => {
  vi.clearAllMocks()
  // Months count from 0, so today is 1 January 2027. The exam on 10 January is then nine days
  // away.
  vi.setSystemTime(new Date(2027, 0, 1))
  vi.stubGlobal('matchMedia', () => ({ matches: true }))
  const store = await startPhone()
  store.orgInfo = { school_white_logo: '/white.png', school_color_logo: '/color.png' }
})

/** Draws a template for a major that has some of everything. */
function draw(template: Component) {
  const page = createOpenPage({
    definition: findPage('/views/homes/home/home')!,
    fullPath: '/views/homes/home/home',
    query: {},
    position: 0,
  })
  // The lists are filled before the render function creates the template, so the first mount
  // already draws them and no test has to wait.
  const setup = () => {
    const home = registerModuleCustom(homeModule)
    // Leaving out the first id gives six live lessons, against seven lectures.
    home.liveList.fill(
      seven.slice(1).map((id) => ({
        ...course(id),
        liveDateText: '12-26',
        liveDateTimeText: '12-26 19:30',
      })),
    )
    // The class dates run from 1 June 2021 to 1 June 2027, so only the seventh lies ahead of the
    // fixed clock.
    home.facesales.fill(
      seven.map((id) => ({
        ...course(id),
        courseFacesale: { classdate: `${2020 + id}-06-01 09:00:00` },
      })),
    )
    home.courseList.fill([course(1)])
    home.mealList.fill([course(1)])
    home.timeAxis.fill({ year: 2027, majorName: '心理咨询师', overTime: '2027-01-10' })
    return () => h(template)
  }
  const root = document.createElement('div')
  createApp({ setup }).provide(pageKey, page).mount(root)

  // Templates may give the same block different headings, so several titles are accepted. A
  // heading must match one of them exactly.
  const block = (...titles: string[]) =>
    [...root.querySelectorAll('section')].find((section) =>
      titles.includes(section.querySelector('h2')?.textContent ?? ''),
    )
  // Only buttons with a picture count as rows. A block that is not there gives an empty list
  // instead of an error, which is how a template without lectures yields 0.
  const rows = (...titles: string[]) => [
    ...(block(...titles)?.querySelectorAll<HTMLElement>('button:has(img)') ?? []),
  ]
  return { root, rows }
}

const address = (row?: Element) => row?.querySelector('img')?.getAttribute('src')
/**
 * Gives the whole text of the first span with this beginning: '直播时间' finds '直播时间：12-26'. Without a
 * row it gives undefined.
 */
const line = (row: Element | undefined, start: string) =>
  [...(row?.querySelectorAll('span') ?? [])]
    .map(({ textContent }) => textContent)
    .find((text) => text.startsWith(start))

const inTemplate1 = {
  logo: '/white.png',
  lives: [6, '/wide.png', '直播时间：12-26'],
  lectures: [7, '/wide.png', '上课时间：无'],
  coursePicture: '/wide.png',
  countsDown: true,
}

// Every template gets six live lessons and seven lectures, so a smaller number is the template's
// own choice: home2 stops at six lectures, and home4 shows three live lessons and no lectures.
test.each([
  ['home1', Home1, inTemplate1],
  [
    'home2',
    Home2,
    {
      logo: '/color.png',
      lives: [6, '/icon.png', '直播时间：12-26 19:30'],
      lectures: [6, '/icon.png', '上课时间：无'],
      coursePicture: '/icon.png',
      countsDown: true,
    },
  ],
  [
    'home3',
    Home3,
    {
      logo: '/white.png',
      lives: [6, '/icon.png', '直播时间：12-26 19:30'],
      lectures: [6, '/icon.png', '上课时间：'],
      coursePicture: '/wide.png',
      countsDown: false,
    },
  ],
  [
    'home4',
    Home4,
    {
      logo: '/color.png',
      lives: [3, '/wide.png', '直播时间：12-26 19:30'],
      lectures: [0, undefined, undefined],
      coursePicture: '/wide.png',
      countsDown: true,
    },
  ],
])('%s draws the major in its own way', (_name, template, expected) => {
  const { root, rows } = draw(template)
  const [lives, lectures] = [rows('近期直播'), rows('面授讲座')]
  // Comparing one object makes a failing test show all differences of a template together.
  expect({
    logo: address(root.querySelector('header')!),
    lives: [lives.length, address(lives[0]), line(lives[0], '直播时间')],
    lectures: [lectures.length, address(lectures[0]), line(lectures[0], '上课时间')],
    coursePicture: address(rows('精品课程', '组合班级')[0]),
    countsDown: root.textContent.includes('考试还有9天'),
  }).toEqual(expected)
})

test('A lecture can be booked until it is over', () => {
  const lectures = draw(Home1).rows('面授讲座')
  // Takes the first of the two labels in each row. The six past dates must give '已结束', and the one
  // in June 2027 '立即预约'.
  const labels = lectures.map(({ textContent }) => /立即预约|已结束/.exec(textContent)?.[0])
  expect(labels).toEqual([...Array.from({ length: 6 }, () => '已结束'), '立即预约'])
})

test.each([
  ['home1', true, Home1],
  ['home2', false, Home2],
])('On an iPhone %s shows prices: %s', (_name, shows, template) => {
  useRootStore().systemInfo.isIosAppNone = true
  // The list holds a single course with a sale price of 399, so its one row either contains '¥399'
  // or hides the price.
  const [row] = draw(template).rows('精品课程')
  expect(row!.textContent.includes('¥399')).toBe(shows)
})

// The first tap opens the choice of majors directly, the second leads to the login page. Each
// check looks at the latest call only, so the first tap cannot satisfy the second check.
test('A guest has to sign in to choose a major only where no chips are shown', () => {
  const tap = (template: Component, button: string) =>
    draw(template).root.querySelector<HTMLElement>(button)!.click()
  tap(Home1, '[aria-label="全部考试"]')
  expect(pages.openOnce).toHaveBeenLastCalledWith(
    '/packages/course/views/majors/newMajors?active=1',
  )
  tap(Home2, 'header button')
  expect(pages.openOnce).toHaveBeenLastCalledWith(loginPage)
})
