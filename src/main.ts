import { createPinia } from 'pinia'
import { createApp } from 'vue'
import App from './App.vue'
import { findPagesBy, loadPage } from './components/frame/loadPage'
import { entryPage, findPage } from './pages'
import { setRelease } from './platform/device'
import { hideToken, launch } from './platform/pages/launchAddress'
import { router } from './platform/pages/router'
import { setForeground } from './platform/pages/stack'
import { isInsideItself } from './platform/runtime'
import { ignoreStrayTaps } from './platform/screen/strayTaps'
import { openStorage } from './platform/storage'
import { release } from './release'
import { restoreServer } from './request/road/serverAddress'
import { afterFirstPage } from './start/afterFirstPage'
import { fetchByHttps } from './start/fetchByHttps'
import { onReturn, onStart } from './start/foreground'
import { onLaunch } from './start/launch'
import { startsNewerVersion } from './start/newerVersion'
import { sendWhatIsOwed } from './start/sendWhatIsOwed'
import { besideTheNetwork, endStartScreen } from './start/startScreen'
import { useRootStore } from './store'
import './styles'

// When a page changes, its file gets a new name, and so does every file that contains this name.
// That ends here: all others import the app's code, but none imports this file (`build/document/`).
findPagesBy({
  entry: () => import('./views/homes/home/home.vue'),
  list: () => import('./components/frame/pageFiles'),
})

setRelease(release)

async function start() {
  await hideToken()
  fetchByHttps()
  // Nearly every start shows this page. If it has loaded by the first drawing, it appears together
  // with the frame around it.
  loadPage(findPage(entryPage)!).catch(() => {})
  // The variable is written out here, so that a production build leaves out the stand-ins.
  const standIns = import.meta.env.VITE_DEMO === '1' ? import('../demo/phone') : undefined
  await besideTheNetwork(openStorage)
  await restoreServer()
  if (standIns) (await standIns).installDemoPhone()

  const app = createApp(App).use(createPinia())
  onLaunch(launch)
  // Ask for the school first, so that its answer is on the way while the first page is built.
  await onStart(launch)
  void useRootStore().loadServerUrls()
  ignoreStrayTaps()
  // WebKit only shows that something is pressed if the document listens for touches.
  addEventListener('touchstart', () => {}, { passive: true })
  app.use(router).mount('#app')
  void endStartScreen().then(afterFirstPage)
  document.addEventListener('visibilitychange', comeOrGo)
}

const isVisible = () => document.visibilityState === 'visible'
async function comeOrGo() {
  if (isVisible() && startsNewerVersion()) return
  // The top page sends its first requests when it learns that the app is back. They may need a
  // renewed sign-in, so this comes first.
  if (isVisible()) await onReturn()
  setForeground(isVisible())
  if (isVisible()) void sendWhatIsOwed()
}

// If the engine is too old or its fills did not load, the start screen says what is wrong.
const isEngineFit = !document.documentElement.dataset.unfit
if (isEngineFit && !isInsideItself()) void start()
