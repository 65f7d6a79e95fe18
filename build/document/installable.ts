import type { Plugin } from 'vite'
import pack from '../../package.json' with { type: 'json' }
import { replaceKnown } from './replaceKnown.ts'

const manifestFile = 'app.webmanifest'

/** What a phone needs to know to open the app from its home screen, without the browser's bars. */
const manifestOf = (name: string, base: string) => ({
  id: base,
  start_url: base,
  scope: base,
  name,
  short_name: name,
  description: name,
  version: pack.version,
  lang: 'zh-CN',
  display: 'standalone',
  orientation: 'portrait-primary',
  theme_color: '#ffffff',
  background_color: '#f4f6fa',
  icons: [
    { src: 'icons/192.png', sizes: '192x192', type: 'image/png' },
    { src: 'icons/512.png', sizes: '512x512', type: 'image/png' },
    { src: 'icons/512-maskable.png', sizes: '512x512', type: 'image/png', purpose: 'maskable' },
  ],
})

/** iPhones read the name and the style of the status bar from separate tags. */
const tagsOf = (name: string, base: string) =>
  `<title>${name}</title>
    <link rel="manifest" href="${base}${manifestFile}" />
    <link rel="apple-touch-icon" href="${base}icons/180.png" />
    <meta name="apple-mobile-web-app-capable" content="yes" />
    <meta name="apple-mobile-web-app-status-bar-style" content="default" />
    <meta name="apple-mobile-web-app-title" content="${name}" />`

/** Lets learners put the app on the home screen, under the name that is set for the build. */
export function installable(): Plugin {
  let name = ''
  let base = ''
  return {
    name: 'installable',
    apply: 'build',
    configResolved(config) {
      name = config.env.VITE_APP_NAME
      base = config.base
    },
    transformIndexHtml: (html) => replaceKnown(html, `<title>${name}</title>`, tagsOf(name, base)),
    generateBundle() {
      this.emitFile({
        type: 'asset',
        fileName: manifestFile,
        source: JSON.stringify(manifestOf(name, base)),
      })
    },
  }
}
