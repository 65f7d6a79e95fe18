import type { Plugin } from 'vite'

/** The first tab in its most common form, which brings along what all its forms are made of. */
const sources = /\/src\/views\/homes\/home\/(home|parts\/home1\/Home1)\.vue$/

/** Keeps the first tab in one file, where it would be dozens of small ones. */
export const firstTabSplitting = {
  groups: [
    { name: 'app', tags: ['$initial' as const], priority: 1 },
    { name: 'demo-phone', test: /\/demo\/phone\//, priority: 1 },
    { name: 'first-tab', test: sources },
  ],
}

/**
 * Functions are otherwise compiled one by one as they are called. Nearly all of these files are
 * called at the start, so browsers that know the mark compile them while they arrive.
 */
const compileAhead = '//# allFunctionsCalledOnLoad\n'

/** Nearly every start shows the first tab, so its code is fetched along with the app's own. */
export function firstTab(): Plugin {
  let base = '/'
  return {
    name: 'first-tab',
    apply: 'build',
    configResolved: (config) => void (base = config.base),
    generateBundle: {
      order: 'post',
      handler(_options, bundle) {
        for (const file of Object.values(bundle))
          if (file.type === 'chunk' && (file.isEntry || file.name === 'first-tab'))
            file.code = compileAhead + file.code
      },
    },
    transformIndexHtml: {
      order: 'post',
      handler: (_html, { bundle = {} }) =>
        Object.keys(bundle)
          .filter((file) => /\b(first-tab|demo-phone)-[^/]+\.(js|css)$/.test(file))
          .map((file) => ({
            tag: 'link',
            injectTo: 'head',
            attrs: {
              ...(file.endsWith('.js')
                ? { rel: 'modulepreload' }
                : { rel: 'preload', as: 'style' }),
              crossorigin: true,
              href: base + file,
            },
          })),
    },
  }
}
