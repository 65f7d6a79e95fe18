import { promisifyRequest, type UseStore } from 'idb-keyval'

/**
 * One table of IndexedDB. It creates the table if it is missing, even in an existing database.
 * Callers must make all their requests at once, without waiting for an answer in between.
 */
export function openTable(databaseName: string, table: string): UseStore {
  let connection: Promise<IDBDatabase> | undefined

  async function connect(version?: number): Promise<IDBDatabase> {
    const opening = indexedDB.open(databaseName, version)
    opening.addEventListener('upgradeneeded', () => opening.result.createObjectStore(table))
    const database = await promisifyRequest(opening)
    if (!database.objectStoreNames.contains(table)) {
      database.close()
      return connect(database.version + 1)
    }
    // The browser can close a connection at any time, and another window may need it closed.
    for (const event of ['close', 'versionchange'])
      database.addEventListener(event, () => {
        database.close()
        connection = undefined
      })
    return database
  }

  return async (mode, use) => {
    let transaction: IDBTransaction
    try {
      transaction = (await (connection ??= connect())).transaction(table, mode)
    } catch (error) {
      // The next call tries again: after a while in the background, a phone may need a second
      // attempt.
      connection = undefined
      throw error
    }
    try {
      return use(transaction.objectStore(table))
    } finally {
      // Without this, a transaction ends only when the page has received its answers. WebKit
      // freezes a page that is left, and its open transaction, even one that only reads, would
      // block every later page.
      transaction.commit()
    }
  }
}
