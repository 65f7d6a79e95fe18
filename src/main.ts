import { launch } from './start/launchAddress'
import { createPinia } from 'pinia'
import { createApp } from 'vue'
import App from './App.vue'
import { router } from './platform/pages/router'
import { setForeground } from './platform/pages/stack'
import { openStorage } from './platform/storage'
import { onShow } from './start/foreground'
import { onLaunch } from './start/launch'
import './styles'

await openStorage()
// Written out, so that a production build leaves the stand-ins away.
if (import.meta.env.VITE_DEMO === '1') (await import('../demo/phone')).installDemoPhone()

const app = createApp(App).use(createPinia())
onLaunch(launch)
void onShow(launch.query, { keepsMember: Boolean(launch.token) })
app.use(router).mount('#app')

document.addEventListener('visibilitychange', () => {
  const isVisible = document.visibilityState === 'visible'
  if (isVisible) void onShow()
  setForeground(isVisible)
})
