/*
 * Measures how soon the app's service worker is ready, and how few files a new release makes the
 * phone fetch again. For the second figure, it builds the app once more for each text, with that
 * text and the version changed, and compares the names of the files with those in the folder of
 * the present build.
 */
import { existsSync, readdirSync } from 'node:fs'
import { join, resolve } from 'node:path'
import { build, normalizePath, type Plugin, type Rolldown } from 'vite'
import { version } from '../../../package.json'
import type { Bench } from '../bench'
import type { SlowPhone } from '../slowPhone'

/** A text of the first tab, whose files are separate, and one of any other page. */
const texts = [
  ['views/homes/home/parts/NoNetworkStrip.vue', '网络未连接'],
  ['packages/me/pages/setting/setting.vue', '登录设备管理'],
] as const

export default async function keptOnPhone({ folder, onNewPhone, show }: Bench) {
  // The page has to be allowed its service worker here, because `ready` waits without end if none
  // is registered.
  const seconds = await onNewPhone(untilKept, { serviceWorkers: 'allow' })
  show('the app starts without a network after', `${seconds.toFixed()} s`, 'at most 30 s')

  const renewed = []
  for (const [page, text] of texts) renewed.push((await renewedBy(page, text, folder)).length)
  const all = readdirSync(join(folder, 'assets')).length
  show(
    'files that a release with a changed text renews',
    `${Math.max(...renewed)} of ${all}`,
    'at most 20',
  )
}

const untilKept = async ({ page }: SlowPhone) => {
  await page.goto('/mobile/')
  return page.evaluate(async () => {
    await navigator.serviceWorker.ready
    // This clock starts with the navigation, so the seconds include loading the page.
    return performance.now() / 1000
  })
}

async function renewedBy(page: string, text: string, folder: string) {
  const changed: Plugin = {
    name: 'changed-text',
    enforce: 'pre',
    transform(code, id) {
      // A release changes the version too, so files that contain it count as renewed.
      if (id === normalizePath(resolve('package.json'))) return code.replace(version, '99.9.9')
      if (!id.endsWith(page)) return
      // Stop the build if the text has moved. Otherwise only the version would change, and the
      // count would be too low.
      if (!code.includes(text)) this.error(`${page} does not say ${text}`)
      return code.replace(text, '另一句话')
    },
  }
  const { output } = (await build({
    mode: 'demo',
    logLevel: 'error',
    plugins: [changed],
    build: { write: false },
  })) as Rolldown.RolldownOutput
  // Files are compared by name alone: a name that the present build lacks counts as renewed.
  return output.filter(({ fileName }) => !existsSync(join(folder, fileName)))
}
