import { normalizePath, type Plugin } from 'vite'

/** Stops a production build that would contain any part of the demo school. */
export function withoutDemo(): Plugin {
  return {
    name: 'without-demo',
    apply: 'build',
    generateBundle(_options, bundle) {
      for (const file of Object.values(bundle)) {
        const strays = 'modules' in file ? Object.keys(file.modules).filter(isDemo) : []
        if (strays.length > 0) this.error(`The build carries the demo school: ${strays.join(', ')}`)
      }
    },
  }
}

const isDemo = (file: string) => file.startsWith(`${normalizePath(process.cwd())}/demo/`)
