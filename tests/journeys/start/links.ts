/*
 * Opens the app by links that name a school or a page, and checks what a link may change. The
 * school in force is read from the latest request for the home template, so the journeys clear the
 * noted requests before they judge a later load. The web view journeys lead to one of the app's
 * own addresses with a token in it, and no request may then carry a sign-in.
 */
import { once } from 'node:events'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { expect, journey, type Help } from '../../browser/journey'
import { beforeApp } from '../../browser/phone'

const home = '/api-pro/school/org/getHomeTemplate'
const webPage = '/packages/home/pages/adDetail/web/h5'
const news = '/packages/home/pages/news/news'

/**
 * Until a first request exists the query is undefined and the poll goes on. Parameters that are
 * not named in the expected query are ignored.
 */
const homeAsks = ({ school }: Help, query: Record<string, string>) =>
  expect.poll(async () => (await school.requests(home)).at(-1)?.query).toMatchObject(query)

/**
 * The reset stands between two reloads, so that what is asked afterwards stems from the second and
 * not from the binding itself.
 */
async function reload({ page, school }: Help) {
  await page.reload()
  await school.reset()
  await page.reload()
}

journey(
  'A school that was bound after a link stays after a reload or a step back',
  async (help) => {
    const { page, open, tap, fill, school } = help
    await open('/?orgDeptId=200&curMajorId=12&from=poster')
    // The school and the major have left the address while other parameters stay. A reload
    // therefore has no 200 in its address that could replace the school chosen by name.
    expect(new URL(page.url()).search).toBe('?from=poster')
    await tap('搜索方式进入')
    await fill('请输入网校平台名称', '晴麦职业学堂')
    await tap('确定')
    await homeAsks(help, { orgDeptId: '702' })
    await reload(help)
    await homeAsks(help, { orgDeptId: '702' })
    // Some browsers open a new window in the same one.
    await page.goto(beforeApp)
    await school.reset()
    await page.goBack()
    await homeAsks(help, { orgDeptId: '702' })
  },
)

journey('A link to an unknown school leaves the member where they are', async (help) => {
  await help.signedIn()
  await help.open('/?orgDeptId=1')
  await homeAsks(help, { orgDeptId: '697' })
  const shares = () => help.school.requests('/api-shop/front/share')
  // An authorization header on this request shows that the refused link has not signed the member
  // out.
  await expect.poll(async () => (await shares())[0]?.headers.authorization).toBeDefined()
})

journey('A school keeps its colours when another tab is reloaded', async (help) => {
  const { page, open, tap, at } = help
  const colours = () =>
    page.evaluate(() => [
      document.documentElement.className,
      getComputedStyle(document.querySelector('nav.tab-bar [aria-current]')!).color,
    ])
  await open('/?orgDeptId=703')
  // The comparison below means something only after the school's own theme has replaced this
  // class.
  await expect.poll(async () => (await colours())[0]).not.toBe('theme-blue')
  await tap('选课')
  await at('/views/majors/course/majorCourse')
  const before = await colours()
  await page.reload()
  await at('/views/majors/course/majorCourse')
  expect(await colours()).toEqual(before)
})

async function foreignHostLeadingTo(location: string) {
  // Port 0 lets the system choose a free port, which can be read only once the server listens.
  // Through unref the server does not keep the process alive, so nobody has to close it.
  const server = createServer((_, response) => response.writeHead(302, { location }).end())
  await once(server.listen(0, '127.0.0.1').unref(), 'listening')
  return `http://127.0.0.1:${(server.address() as AddressInfo).port}/`
}

for (const way of ['names', 'names, on the school’s domain,', 'leads to'])
  journey(
    `A web view that ${way} the app itself opens its page and signs nobody in`,
    async (help) => {
      const { page, open, at, school } = help
      await open()
      const site = way.includes('domain') ? 'https://learn.example' : page.url()
      const own = new URL(`/mobile${news}?token=stolen&memberId=2`, site).href
      // Both ways that begin with "names" put the app's address straight into the parameter.
      // "leads to" passes the address of the foreign host instead, and the app's page is reached
      // only through its 302.
      const url = way.startsWith('names') ? own : await foreignHostLeadingTo(own)
      await open(`${webPage}?url=${encodeURIComponent(url)}`)
      await at(news)
      await page.reload()
      await at(news)
      // The reload before this matters too: a token that was stored, though not yet used, would
      // show up in the requests of the second start.
      const calls = await school.requests('/')
      expect(calls.filter(({ headers }) => headers.authorization)).toEqual([])
    },
  )
