import { existsSync } from 'node:fs'
import { join, resolve } from 'node:path'
import { build, type Connect, type Plugin, type ResolvedConfig } from 'vite'
import { filesIn } from './filesIn.ts'
import { includeMarkup } from './includeMarkup.ts'
import { inlineIcons } from './inlineIcons.ts'
import { pictureFiles } from './pictureFiles.ts'
import { styleSteps } from './styleSteps.ts'
import { withoutDemo } from './withoutDemo.ts'

/**
 * The web pages that ship with the app: `src/hybrid/html/a.html` is served as `hybrid/html/a.html`.
 * They are built separately, after the app, and share no file with it.
 */
export function shippedPages(): Plugin[] {
  let app: ResolvedConfig
  return [
    ...markup(),
    {
      name: 'shipped-pages',
      configResolved: (config) => void (app = config),
      configureServer({ middlewares }) {
        middlewares.use(refuseMissing(app.base, join(app.root, 'src')))
        middlewares.use(turnToSources(app.base))
      },
      configurePreviewServer({ middlewares }) {
        middlewares.use(refuseMissing(app.base, builtFolder(app)))
      },
      writeBundle: async () => void (await buildPages(app)),
    },
  ]
}

const markup = () => [includeMarkup(), inlineIcons(), pictureFiles()]

const builtFolder = ({ root, build }: ResolvedConfig) => resolve(root, build.outDir)

function buildPages(app: ResolvedConfig) {
  const root = join(app.root, 'src/hybrid')
  const pages = filesIn(root)
    .filter((file) => file.endsWith('.html') && !/\bparts\b/.test(file))
    .map((file) => join(root, file))
  return build({
    configFile: false,
    root,
    base: './',
    mode: app.mode,
    envDir: app.envDir,
    logLevel: app.logLevel,
    plugins: [...markup(), withoutDemo()],
    resolve: { alias: { '@': join(app.root, 'src') } },
    css: styleSteps(),
    build: {
      outDir: join(builtFolder(app), 'hybrid'),
      emptyOutDir: false,
      sourcemap: app.build.sourcemap,
      // Strangers open these pages in old browsers and in WeChat.
      target: 'es2017',
      cssTarget: ['chrome61', 'safari11'],
      modulePreload: { polyfill: false },
      // Few pages show a price, so the currency sign's font is a file that only they download.
      assetsInlineLimit: (file) => (file.endsWith('.woff2') ? false : undefined),
      rolldownOptions: { input: pages },
    },
  })
}

const turnToSources =
  (base: string): Connect.NextHandleFunction =>
  (request, _response, next) => {
    if (request.url?.startsWith(`${base}hybrid/`))
      request.url = request.url.replace(base, `${base}src/`)
    next()
  }

/** Answers a missing page with 404. Otherwise the app would come, and show inside itself. */
const refuseMissing =
  (base: string, files: string): Connect.NextHandleFunction =>
  (request, response, next) => {
    const path = (request.url ?? '').split('?')[0]!
    if (!path.startsWith(`${base}hybrid/`)) return next()
    if (/\.\w+$/.test(path) && existsSync(join(files, path.slice(base.length)))) return next()
    response.statusCode = 404
    response.setHeader('content-type', 'text/html; charset=utf-8')
    response.end('<p style="margin:40vh 0 0;text-align:center;color:#687084">页面不存在</p>')
  }
