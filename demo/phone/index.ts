import { oauth } from './oauth'

/** Stands in for what a phone and its vendors add, so that the demo can show those roads too. */
export function installDemoPhone() {
  window.phonePlugins = { oauth, ...window.phonePlugins }
}
