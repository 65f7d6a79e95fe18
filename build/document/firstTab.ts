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

/** With the bundler's own helpers, which the other two import. */
const preloaded = /\b(first-tab|demo-phone|rolldown-runtime)-[^/]+\.(js|css)$/

/** Nearly every start shows the first tab, so its code is fetched along with the app's own. */
export function firstTab(): Plugin {
  let base = '/'
  return {
    name: 'first-tab',
    apply: 'build',
    configResolved: (config) => void (base = config.base),
    transformIndexHtml: {
      order: 'post',
      handler(_html, { bundle = {} }) {
        const files = Object.keys(bundle).filter((file) => preloaded.test(file))
        if (!files.some((file) => file.includes('first-tab-')))
          throw new Error('The build has no file of the first tab to fetch ahead')
        return files.map((file) => ({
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
