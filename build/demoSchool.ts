import { getRequestListener } from '@hono/node-server'
import type { Connect, Plugin, ViteDevServer } from 'vite'

interface School {
  fetch: (request: Request) => Response | Promise<Response>
}

/** The services' own paths; everything else on the server is the app. */
const servicePath = /^\/(api-pro|api-shop|auth|consume2|prod-api|api2|static|demo)\//

/** What the shipped web pages put before every path when they are opened on "localhost". */
const proxyPrefix = /^\/apis(?=\/)/

/**
 * Lets the demo school answer on the app's own address, both while developing and for a built app
 * that is served for a try. The school is loaded through Vite, since it is written in TypeScript.
 *
 * A call that carries the header "demo-school" is answered by a school of that name, which starts
 * out new: what one browser test does there is unknown to every other. DELETE /demo/school
 * closes it.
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

/** Of schools that nobody has closed, the oldest gives way. */
const mostSchools = 30

function answerWith(server: ViteDevServer): Connect.NextHandleFunction {
  // The services stand in China, and write their times without a zone.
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

/** A runner of its own evaluates the modules, and with them the school's memory, afresh. */
async function newSchool(server: ViteDevServer) {
  const { ModuleRunner } = await import('vite/module-runner')
  const runner = new ModuleRunner({
    transport: { invoke: (asked) => server.environments.ssr.hot.handleInvoke(asked) },
    hmr: false,
    sourcemapInterceptor: false,
  })
  return loadSchool((file) => runner.import(file))
}
