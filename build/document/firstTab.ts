import type { Plugin, Rolldown } from 'vite'

const preloaded = /\b(first-tab|demo-phone)-[^/]+\.(js|css)$/

/** Nearly every start shows the first tab, so its code is downloaded together with the app's. */
export function firstTab(): Plugin {
  let base = '/'
  return {
    name: 'first-tab',
    apply: 'build',
    configResolved: (config) => void (base = config.base),
    transformIndexHtml: {
      order: 'post',
      handler(html, { bundle = {} }) {
        const files = Object.keys(bundle).filter((file) => preloaded.test(file))
        if (!files.some((file) => file.includes('first-tab-')))
          throw new Error('The build has no file of the first tab to fetch ahead')
        // Without this, the browser would request their imports only after they have arrived.
        const imported = files.flatMap((file) => importsOf(bundle[file]!))
        const wanted = [...new Set([...imported, ...files])].filter((file) => !html.includes(file))
        return wanted.map((file) => ({
          tag: 'link',
          injectTo: 'head',
          attrs: {
            ...(file.endsWith('.js') ? { rel: 'modulepreload' } : { rel: 'preload', as: 'style' }),
            crossorigin: true,
            href: base + file,
          },
        }))
      },
    },
  }
}

const importsOf = (file: Rolldown.OutputAsset | Rolldown.OutputChunk) =>
  file.type === 'chunk' ? file.imports : []
