// Agreed for this client, and unused: no build contains it.
/** Loads pictures into the cache, one after another. If one fails, the others still load. */
export async function loadResources(addresses: string[]) {
  for (const address of addresses) {
    const picture = new Image()
    picture.src = address
    await picture.decode().catch(() => {})
  }
}
