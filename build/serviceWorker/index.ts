/*
 * Runs once the build is on disk and prepares what the worker needs to know. It selects the files
 * to keep, packs the text of scripts and styles into one JSON parcel, and puts the entry, the
 * parcel's name and the file lengths in front of the worker's code as constants.
 */
import { createHash } from 'node:crypto'
import { readFileSync, writeFileSync } from 'node:fs'
import { join, resolve } from 'node:path'
import type { Plugin } from 'vite'
import { filesIn } from '../filesIn.ts'

/** Writes `sw.js`: the worker, after a list of the files that it stores on the phone. */
export function serviceWorker(): Plugin {
  let folder = ''
  return {
    name: 'service-worker',
    apply: 'build',
    configResolved: ({ root, build }) => void (folder = resolve(root, build.outDir)),
    writeBundle(_options, bundle) {
      const entry = Object.values(bundle).find((file) => file.type === 'chunk' && file.isEntry)
      const read = (file: string) => readFileSync(join(folder, file))
      const files = filesIn(folder).filter(isKept)
      if (!entry || !files.includes(entry.fileName))
        this.error('The service worker would not store the first file of the app')

      const texts = files.filter((file) => /^assets\/.*\.(js|css)$/.test(file))
      const content = JSON.stringify(
        Object.fromEntries(texts.map((file) => [file, read(file).toString()])),
      )
      // The name follows from the content, so a changed parcel gets a new address.
      const parcel = `assets/parcel-${hashOf(content)}.json`
      writeFileSync(join(folder, parcel), content)

      // `read` returns a buffer, so these are bytes. The worker compares them with the size of a
      // blob, and a count of characters would differ for text beyond ASCII.
      const lengths = Object.fromEntries(files.map((file) => [file, read(file).length]))
      const known = { entry: entry.fileName, parcel, lengths }
      const worker = readFileSync(new URL('worker.js', import.meta.url), 'utf8')
      const source = `const { entry, parcel, lengths } = ${JSON.stringify(known)}\n${worker}`
      writeFileSync(join(folder, 'sw.js'), source)
    },
  }
}

/** The phone does not store the shipped web pages or their files: they come from the server. */
const isKept = (file: string) => /^(favicon\.svg|assets\/.+\.(js|css|svg|png|woff2))$/.test(file)

const hashOf = (content: string) => createHash('sha256').update(content).digest('hex').slice(0, 8)
