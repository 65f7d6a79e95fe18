import { ccVideo } from './cc'
import { maps } from './maps'
import { liveVendor } from './live'
import { oauth } from './oauth'
import { payment } from './payment'
import { pushSwitch } from './pushSwitch'
import { messages, scanner } from './services'

/** Stands in for the plug-ins of a phone and its vendors, so that the demo can show them too. */
export function installDemoPhone() {
  window.phonePlugins = {
    oauth,
    messages,
    scanner,
    maps,
    payment,
    pushSwitch,
    'HD-CCView-CCDownload': ccVideo,
    ccsdk: liveVendor(),
    ...window.phonePlugins,
  }
}
