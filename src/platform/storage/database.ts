import { promisifyRequest, type UseStore } from 'idb-keyval'

/** One table of IndexedDB. It is made where it is missing, also in a database that exists. */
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
    const database = await (connection ??= connect())
    return use(database.transaction(table, mode).objectStore(table))
  }
}
