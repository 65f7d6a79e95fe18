import { existsSync, readdirSync } from 'node:fs'

const kit = new URL('.', import.meta.resolve('vant/es/index.mjs'))

/** The style entries of all components of the UI kit, named as their tags import them. */
export const kitStyles = () =>
  readdirSync(kit)
    .filter((name) => existsSync(new URL(`${name}/style/index.mjs`, kit)))
    .map((name) => `vant/es/${name}/style/index`)
