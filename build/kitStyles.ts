import { existsSync, readdirSync } from 'node:fs'

const kit = new URL('.', import.meta.resolve('vant/es/index.mjs'))

/** The style entries of all the UI kit's components, as its tags import them. */
export const kitStyles = () =>
  readdirSync(kit)
    .filter((name) => existsSync(new URL(`${name}/style/index.mjs`, kit)))
    .map((name) => `vant/es/${name}/style/index`)
