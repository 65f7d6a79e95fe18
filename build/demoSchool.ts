import { getRequestListener } from '@hono/node-server'
import type { Connect, Plugin, ViteDevServer } from 'vite'

/** The services' own paths; everything else on the server is the app. */
const servicePath = /^\/(api-pro|api-shop|auth|prod-api|demo)\//

/**
 * Lets the demo school answer on the app's own address, both while developing and for a built app
 * that is served for a try. The school is loaded through Vite, since it is written in TypeScript.
 */
export function demoSchool(): Plugin {
  const answerWith = (
    load: () => Promise<{ school: { fetch: (request: Request) => unknown } }>,
  ) => {
    const middleware: Connect.NextHandleFunction = (request, response, next) => {
      if (!servicePath.test(request.url ?? '')) return next()
      load()
        .then(({ school }) =>
          getRequestListener((asked) => school.fetch(asked) as Promise<Response>)(
            request,
            response,
          ),
        )
        .catch(next)
    }
    return middleware
  }

  return {
    name: 'demo-school',
    configureServer(server) {
      server.middlewares.use(answerWith(() => loadSchool(server)))
    },
    async configurePreviewServer(server) {
      // The preview server runs no modules, so a second, silent server without a port loads them.
      const { createServer } = await import('vite')
      const loader = await createServer({
        configFile: false,
        appType: 'custom',
        server: { middlewareMode: true, hmr: false, watch: null, ws: false },
        optimizeDeps: { noDiscovery: true },
        logLevel: 'error',
      })
      server.httpServer.on('close', () => void loader.close())
      server.middlewares.use(answerWith(() => loadSchool(loader)))
    },
  }
}

const loadSchool = (server: ViteDevServer) =>
  server.ssrLoadModule('/demo/school.ts') as Promise<{
    school: { fetch: (request: Request) => unknown }
  }>
