/*
 * Saves an HLS list and the files it names to the job's disk, one file at a time, and can pick up
 * where an earlier run stopped. A plan comes first: the lists rewritten to local names, and the
 * addresses to fetch. A digest of that plan is compared with the stored note to decide whether the
 * pieces already on disk still count. The lists themselves are written last, after the pieces.
 */
import { listFile } from '../folders'
import { addressesIn, bestDefinition, isChoiceOfLists, isList, withAddresses } from '../hlsList'
import { writeText } from './disk'
import { readNote, writeNote, type Job } from './job'
import { askWhole, chunksOf, counted, Refusal } from './line'

/** Saves an HLS list in one definition, with all its pieces and keys. */
export async function transferList(list: string, address: string, job: Job) {
  const { disk, signal } = job
  const { lists, pieces } = await planOf(list, address, signal)
  // Signed addresses change from day to day, but only in their queries.
  const contents = await digestOf([...lists, ...pieces.map((piece) => new URL(piece).pathname)])

  const note = await readNote(disk)
  let done = note.contents === contents ? (note.done ?? 0) : 0
  if (done === 0) await disk.empty()
  let kept = 0
  for (let index = 0; index < done; index++) kept += await disk.sizeOf(pieceName(index))

  let received = 0
  let expected = 0
  function count(bytes: number) {
    received += bytes
    const percent = Math.floor((done * 100) / pieces.length)
    job.report({ percent, written: kept + received, received, expected })
  }
  while (done < pieces.length) {
    // Extrapolates from the average size so far: 30 MB after 3 of 12 pieces gives 120 MB. Before
    // the first piece it stays 0, as there is nothing to divide by.
    expected = done && Math.round(((kept + received) * pieces.length) / done)
    count(0)
    const answer = await askWhole(pieces[done]!, signal)
    await disk.write(pieceName(done), counted(chunksOf(answer), count))
    // Counted only once the write has resolved, so a run that breaks off in between fetches this
    // piece again instead of skipping it.
    await writeNote(disk, { contents, done: ++done })
  }
  for (const [index, text] of lists.entries()) await writeText(disk, listName(index), text)
  return { file: listFile, size: kept + received }
}

const pieceName = (index: number) => `piece${index}`
const listName = (index: number) => `list${index}.m3u8`

/** The lists rewritten to name files of the folder, and the addresses of those files. */
async function planOf(list: string, address: string, signal: AbortSignal) {
  const pieces = new Map<string, string>()
  function withOwnNames(text: string, base: string) {
    // A list without an end is a live stream, which can never be complete.
    if (!isList(text) || !text.includes('#EXT-X-ENDLIST')) throw new Refusal('Not a whole list')
    return withAddresses(text, (named) => {
      const { href } = new URL(named, base)
      // An address named twice keeps its first name and is fetched once. A Map keeps insertion
      // order, so the third new address is `piece2` and also index 2 of `pieces`, which the
      // download loop relies on.
      if (!pieces.has(href)) pieces.set(href, pieceName(pieces.size))
      return pieces.get(href)!
    })
  }

  const lists: string[] = []
  if (isChoiceOfLists(list)) {
    const choice = bestDefinition(list)
    const chosen = addressesIn(choice)
    // The choice itself becomes `list0.m3u8`, so the first chosen list is number 1, its index in
    // `lists`.
    lists.push(withAddresses(choice, (named) => listName(chosen.indexOf(named) + 1)))
    for (const named of chosen) {
      const { href } = new URL(named, address)
      const answer = await askWhole(href, signal)
      lists.push(withOwnNames(await answer.text(), answer.url || href))
    }
  } else {
    lists.push(withOwnNames(list, address))
  }
  if (pieces.size === 0) throw new Refusal('An empty list')
  return { lists, pieces: [...pieces.keys()] }
}

async function digestOf(texts: string[]) {
  const digest = await crypto.subtle.digest('SHA-256', new TextEncoder().encode(texts.join('\n')))
  return btoa(String.fromCharCode(...new Uint8Array(digest)))
}
