import { getRequestListener } from '@hono/node-server'
import type { Connect, Plugin, ViteDevServer } from 'vite'

interface School {
  fetch: (request: Request) => Response | Promise<Response>
}

/** The paths of the services. Everything else on the server belongs to the app. */
const servicePath = /^\/(api-pro|api-shop|auth|consume2|prod-api|api2|static|demo)\//

/** The shipped web pages put this before every path when they are opened on "localhost". */
const proxyPrefix = /^\/apis(?=\/)/

/**
 * Lets the demo school answer on the app's own address, both during development and for a preview
 * of the built app. Vite loads the school, because it is written in TypeScript.
 *
 * A request with the header "demo-school" goes to a school of that name, which starts out new. So
 * no browser test sees what another one does. DELETE /demo/school closes that school.
 */
export function demoSchool(): Plugin {
  return {
    name: 'demo-school',
    configureServer(server) {
      server.middlewares.use(answerWith(server))
      server.printUrls = () =>
        console.log(`\n  The app with its demo school: ${server.resolvedUrls?.local[0]}\n`)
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
      server.middlewares.use(answerWith(loader))
    },
  }
}

/** Some schools are never closed. When there are more than this, the oldest goes. */
const mostSchools = 30

function answerWith(server: ViteDevServer): Connect.NextHandleFunction {
  // The services are in China, and write times without a time zone.
  process.env.TZ = 'Asia/Shanghai'
  const named = new Map<string, Promise<School>>()

  const schoolFor = (name?: string) => {
    if (!name) return loadSchool((file) => server.ssrLoadModule(file))
    const known = named.get(name)
    if (known) return known
    const opened = newSchool(server)
    named.set(name, opened)
    if (named.size > mostSchools) named.delete(named.keys().next().value!)
    return opened
  }

  return (request, response, next) => {
    request.url = request.url?.replace(proxyPrefix, '')
    if (!servicePath.test(request.url ?? '')) return next()
    const name = request.headers['demo-school'] as string | undefined
    if (name && request.method === 'DELETE' && request.url === '/demo/school') {
      named.delete(name)
      return void response.end('{}')
    }
    schoolFor(name)
      .then((school) => getRequestListener((asked) => school.fetch(asked))(request, response))
      .catch(next)
  }
}

const loadSchool = async (load: (file: string) => Promise<unknown>) =>
  ((await load('/demo/school.ts')) as { school: School }).school

/** A separate runner evaluates the modules again, so the school begins with an empty memory. */
async function newSchool(server: ViteDevServer) {
  const { ModuleRunner } = await import('vite/module-runner')
  const runner = new ModuleRunner({
    transport: { invoke: (asked) => server.environments.ssr.hot.handleInvoke(asked) },
    hmr: false,
    sourcemapInterceptor: false,
  })
  return loadSchool((file) => runner.import(file))
}
