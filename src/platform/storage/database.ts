import { promisifyRequest, type UseStore } from 'idb-keyval'

/**
 * One table of IndexedDB. It is made where it is missing, also in a database that exists. Whoever
 * uses it makes all requests at once, without waiting for an answer in between.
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
    // The browser may end a connection at any time, and another window may need it ended.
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
      // The next use tries anew: after a stay in the background a phone may need a second attempt.
      connection = undefined
      throw error
    }
    try {
      return use(transaction.objectStore(table))
    } finally {
      // Left to itself it ends only once this page has heard its answers. WebKit freezes a page that
      // is left, and the open transaction, even one that reads, would hold up every later page.
      transaction.commit()
    }
  }
}
