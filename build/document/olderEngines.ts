import { join } from 'node:path'
import { build, type Plugin, type ResolvedConfig, type Rolldown } from 'vite'
import { filled, floorTargets, isBelowFloor } from '../floor.ts'
import { replaceKnown } from './replaceKnown.ts'

const source = 'src/fills/index.ts'

/**
 * Checks what the engine can do before the app starts. If something is missing, it sets
 * `data-unfit`, and the app does not start while that is there. An engine below the floor keeps it
 * for good, any other until the fills have run. New engines download nothing for this.
 */
export function olderEngines(): Plugin {
  let app: ResolvedConfig
  return {
    name: 'older-engines',
    configResolved: (config) => void (app = config),
    async buildStart() {
      if (app.command !== 'build') return
      this.emitFile({ type: 'asset', name: 'fills.js', source: await buildFills(app) })
    },
    transformIndexHtml: {
      order: 'post',
      handler(html, { path, bundle }) {
        if (path.includes('/hybrid/')) return
        const script = bundle
          ? `defer src="${app.base}${builtFills(bundle)}"`
          : `type="module" src="${app.base}${source}"`
        // This goes after the charset, which has to stand at the very beginning.
        return replaceKnown(html, '</title>', `</title><script>${askEngine(script)}</script>`)
      },
    },
  }
}

function builtFills(bundle: Rolldown.OutputBundle) {
  const file = Object.keys(bundle).find((name) => /\bfills-[^/]+\.js$/.test(name))
  if (!file) throw new Error('The build has no file of what older engines lack')
  return file
}

/** Writes the script into the document, so that the fills run before the app's own script. */
const askEngine = (script: string) => `
if (${isBelowFloor}) document.documentElement.setAttribute('data-unfit', 'too-old')
else if (!(${Object.values(filled).join(' && ')})) {
  document.documentElement.setAttribute('data-unfit', 'unfilled')
  document.write('<script ${script}><\\/script>')
}`

/** Builds the fills separately, so that they share no file with the app. */
async function buildFills({ root }: ResolvedConfig) {
  const { output } = (await build({
    configFile: false,
    root,
    logLevel: 'warn',
    build: {
      write: false,
      target: floorTargets,
      rolldownOptions: { input: join(root, source), output: { format: 'iife' } },
    },
  })) as Rolldown.RolldownOutput
  return output[0].code
}
