/**
 * Older engines do these steps asynchronously, and refuse the next one until the last has ended.
 */
interface OpenFile {
  write(bytes: Uint8Array, where: { at: number }): number | Promise<number>
  truncate(size: number): void | Promise<void>
  flush(): void | Promise<void>
  close(): void | Promise<void>
}

/** Only workers have it, so the DOM's types lack it. */
type WorkersHandle = FileSystemFileHandle & { createSyncAccessHandle?(): Promise<OpenFile> }

export async function openForWriting(handle: WorkersHandle): Promise<OpenFile> {
  if (handle.createSyncAccessHandle) return handle.createSyncAccessHandle()

  // Chromium before 102 writes into a copy, which replaces the file when it is closed.
  const copy = await handle.createWritable({ keepExistingData: true })
  return {
    async write(bytes, { at }) {
      await copy.write({ type: 'write', position: at, data: bytes as Uint8Array<ArrayBuffer> })
      return bytes.length
    },
    truncate: (size) => copy.truncate(size),
    flush: () => {},
    // A failed write has closed it already, and its error must not be replaced by that of a second
    // close.
    close: () =>
      copy
        .close()
        .catch((error) => (error instanceof TypeError ? undefined : Promise.reject(error))),
  }
}
