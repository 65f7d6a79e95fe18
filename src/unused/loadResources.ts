// Agreed for this client, and unused: no build contains it.
/** Fetches pictures into the cache, one after another. One that fails keeps no other from it. */
export async function loadResources(addresses: string[]) {
  for (const address of addresses) {
    const picture = new Image()
    picture.src = address
    await picture.decode().catch(() => {})
  }
}
