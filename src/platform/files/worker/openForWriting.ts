/** Older engines do each of these steps later, and refuse the next one until then. */
interface OpenFile {
  write(bytes: Uint8Array, where: { at: number }): number | Promise<number>
  truncate(size: number): void | Promise<void>
  flush(): void | Promise<void>
  close(): void | Promise<void>
}

/** Known to workers only, and so not to the DOM's types. */
type WorkersHandle = FileSystemFileHandle & { createSyncAccessHandle?(): Promise<OpenFile> }

export async function openForWriting(handle: WorkersHandle): Promise<OpenFile> {
  if (handle.createSyncAccessHandle) return handle.createSyncAccessHandle()

  // Chromium before 102 writes into a copy, which takes the file's place when it is closed.
  const copy = await handle.createWritable({ keepExistingData: true })
  return {
    async write(bytes, { at }) {
      await copy.write({ type: 'write', position: at, data: bytes as Uint8Array<ArrayBuffer> })
      return bytes.length
    },
    truncate: (size) => copy.truncate(size),
    flush: () => {},
    // After a failed write it is closed already, and the reason of that failure has to stand.
    close: () =>
      copy
        .close()
        .catch((error) => (error instanceof TypeError ? undefined : Promise.reject(error))),
  }
}
