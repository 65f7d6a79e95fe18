import { createPinia } from 'pinia'
import { createApp } from 'vue'
import App from './App.vue'
import { findPagesBy, loadPage } from './components/frame/loadPage'
import { entryPage, findPage } from './pages'
import { setRelease } from './platform/device'
import { launch } from './platform/pages/launchAddress'
import { router } from './platform/pages/router'
import { setForeground } from './platform/pages/stack'
import { isInsideItself } from './platform/runtime'
import { ignoreStrayTaps } from './platform/screen/strayTaps'
import { openStorage } from './platform/storage'
import { release } from './release'
import { restoreServer } from './request/road/serverAddress'
import { afterFirstPage } from './start/afterFirstPage'
import { onShow } from './start/foreground'
import { onLaunch } from './start/launch'
import { startsNewerVersion } from './start/newerVersion'
import { sendWhatIsOwed } from './start/sendWhatIsOwed'
import { besideTheNetwork, endStartScreen } from './start/startScreen'
import { useRootStore } from './store'
import './styles'

// With every change to a page, its file gets another name, and so does each file that names it. It
// ends here: all others import the app's code, but none imports this file (`build/document/`).
findPagesBy({
  entry: () => import('./views/homes/home/home.vue'),
  list: () => import('./components/frame/pageFiles'),
})

setRelease(release)

async function start() {
  // Nearly every start shows it. What has run by then is drawn in one step with the frame around it.
  loadPage(findPage(entryPage)!).catch(() => {})
  // Written out, so that a production build leaves the stand-ins away.
  const standIns = import.meta.env.VITE_DEMO === '1' ? import('../demo/phone') : undefined
  await besideTheNetwork(openStorage)
  await restoreServer()
  if (standIns) (await standIns).installDemoPhone()

  const app = createApp(App).use(createPinia())
  onLaunch(launch)
  // The school is asked first: its answer is on its way while the first page is put together.
  await onShow(launch)
  void useRootStore().loadServerUrls()
  ignoreStrayTaps()
  // WebKit shows that a thing is pressed only where somebody listens for touches.
  addEventListener('touchstart', () => {}, { passive: true })
  app.use(router).mount('#app')
  void endStartScreen().then(afterFirstPage)
  document.addEventListener('visibilitychange', comeOrGo)
}

const isVisible = () => document.visibilityState === 'visible'
async function comeOrGo() {
  if (isVisible() && startsNewerVersion()) return
  // The page on top sends its first calls when it is told, and they may need a new sign-in first.
  if (isVisible()) await onShow()
  setForeground(isVisible())
  if (isVisible()) void sendWhatIsOwed()
}

// The start screen tells an engine that is too old, or whose fills were lost, what is wrong.
const isEngineFit = !document.documentElement.dataset.unfit
if (isEngineFit && !isInsideItself()) void start()
