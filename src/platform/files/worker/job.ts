import { parseRecord } from '@/util/parseRecord'
import type { Progress } from '../types'
import { writeText, type Disk } from './disk'

export interface Job {
  disk: Disk
  signal: AbortSignal
  report(progress: Progress): void
}

/** What a later attempt needs to continue, and to recognise the same video. */
interface Note {
  /** For a file: its ETag or its date, and its length. */
  version?: string
  total?: number
  /** For a list: what it names, and how many of its pieces are complete. */
  contents?: string
  done?: number
}

const noteFile = 'note.json'

export const readNote = async (disk: Disk): Promise<Note> =>
  parseRecord(await disk.readText(noteFile)) ?? {}

export const writeNote = (disk: Disk, note: Note) => writeText(disk, noteFile, JSON.stringify(note))
