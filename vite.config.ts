import vue from '@vitejs/plugin-vue'
import { VantResolver } from '@vant/auto-import-resolver'
import icons from 'unplugin-icons/vite'
import components from 'unplugin-vue-components/vite'
import { availableParallelism } from 'node:os'
import { fileURLToPath } from 'node:url'
import { defineConfig } from 'vitest/config'
import { compiledAhead } from './build/compiledAhead.ts'
import { demoSchool } from './build/demoSchool.ts'
import { oneDocument } from './build/document/index.ts'
import { firstFiles } from './build/document/firstFiles.ts'
import { floorTargets } from './build/floor.ts'
import { compileIcon } from './build/iconCompiler.ts'
import { iconFont } from './build/iconFont.ts'
import { kitStyles } from './build/kitStyles.ts'
import { tellMissingSettings } from './build/neededSettings.ts'
import { serviceWorker } from './build/serviceWorker/index.ts'
import { shippedPages } from './build/shippedPages.ts'
import { styleSteps } from './build/styleSteps.ts'
import { withoutDemo } from './build/withoutDemo.ts'

const folder = (name: string) => fileURLToPath(new URL(name, import.meta.url))

export default defineConfig(({ mode }) => ({
  base: '/mobile/',
  plugins: [
    // Neither our components nor those that we use from the UI kit need the options API.
    vue({ features: { optionsAPI: false } }),
    icons({ compiler: { compiler: compileIcon }, scale: 1, defaultClass: 'icon' }),
    // This finds only the UI kit's `van-…` tags by name. Our own components are imported.
    components({ dts: false, dirs: [], resolvers: [VantResolver()] }),
    oneDocument(),
    compiledAhead(),
    iconFont(),
    shippedPages(),
    serviceWorker(),
    ...(mode === 'demo' ? [demoSchool()] : [withoutDemo(), tellMissingSettings()]),
  ],
  resolve: { alias: { '@': folder('src'), '@tests': folder('tests') } },
  css: styleSteps(),
  // Vite prepares these in advance. Otherwise, the first visit to a page could reload all pages.
  optimizeDeps: { include: ['vant/es', 'vant/es/swipe/Swipe', ...kitStyles()] },
  build: {
    target: floorTargets,
    chunkSizeWarningLimit: 400,
    rolldownOptions: { output: { codeSplitting: firstFiles() } },
  },
  // The check in `tests/floor` recognises workers by this name, because the fills do not reach them.
  worker: { rolldownOptions: { output: { entryFileNames: 'assets/worker-[hash].js' } } },
  server: { port: 5173 },
  preview: { port: 4173 },
  test: {
    environment: 'jsdom',
    // A new DOM for every file takes only a third of the time of a new process.
    pool: 'vmThreads',
    // A single worker would run all files in one DOM.
    maxWorkers: Math.max(2, availableParallelism() - 1),
    // This is long enough for a busy machine, so only tests that hang fail.
    testTimeout: 30_000,
    include: ['src/**/*.test.ts', '{demo,build,tests/floor}/**/*.test.ts'],
    setupFiles: ['tests/unit/setup.ts'],
    // The UI kit imports its styles, which only Vite can load.
    server: { deps: { inline: ['vant'] } },
  },
}))
