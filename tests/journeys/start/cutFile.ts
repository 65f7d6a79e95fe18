/*
 * Serves a copy of the built app whose main script is cut in half, and checks that 重新加载 recovers
 * once the file is whole.
 */
import { readdirSync, readFileSync, truncateSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { afterAll } from 'vitest'
import { journey } from '../../browser/journey'
import { serveCopy } from '../../browser/serveBuilt'

// A development server has no built files.
if (!process.env.APP) {
  // The header lets the browser keep files for 365 days, so a retry that took the script from its
  // cache would get the broken half again.
  const site = await serveCopy(process.env.BUILT_APP!, { 'cache-control': 'max-age=31536000' })
  afterAll(site.close)

  journey(
    'A first start that got half a script works on the next try, once the server has the whole file',
    async ({ page, see, tap, at, expectError }) => {
      expectError(/SyntaxError/)
      const assets = join(site.folder, 'assets')
      const name = readdirSync(assets).find((file) => /^app-[\w-]+\.js$/.test(file))!
      const file = join(assets, name)
      const whole = readFileSync(file)
      // The shift halves the length and rounds down, so 1001 bytes become 500.
      truncateSync(file, whole.length >> 1)
      await page.clock.install()
      await page.goto('/mobile/views/me/me')
      await page.clock.runFor(16_000)
      await see('网络加载缓慢，请稍候')

      writeFileSync(file, whole)
      await tap('重新加载')
      await at('/views/me/me')
    },
    { serviceWorkers: 'allow', address: site.address },
  )
}
