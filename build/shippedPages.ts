import { existsSync } from 'node:fs'
import { join } from 'node:path'
import type { Connect, Plugin } from 'vite'

const folder = '/mobile/hybrid/'

/**
 * The web pages that ship with the app are files of their own. One that is missing must not be
 * answered with the app itself, which would then show inside one of its own pages.
 */
export const shippedPages = (): Plugin => ({
  name: 'shipped-pages',
  configureServer: (server) => void server.middlewares.use(missing(server.config.publicDir)),
  configurePreviewServer: (server) =>
    void server.middlewares.use(missing(join(server.config.root, server.config.build.outDir))),
})

const missing =
  (files: string): Connect.NextHandleFunction =>
  (request, response, next) => {
    const path = (request.url ?? '').split('?')[0]!
    if (!path.startsWith(folder) || existsSync(join(files, path.replace('/mobile/', ''))))
      return next()
    response.statusCode = 404
    response.setHeader('content-type', 'text/html; charset=utf-8')
    response.end('<p style="margin:40vh 0 0;text-align:center;color:#9aa1b2">页面暂未开放</p>')
  }
