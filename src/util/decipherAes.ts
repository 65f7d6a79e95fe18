/**
 * Does the same as `decryptAes` with the browser's own functions, because the cipher library is too
 * large for the start. Only pages without https, which lack those functions, load it.
 */
export async function decipherAes(text: string, key: string) {
  if (!crypto.subtle) return (await import('./cipher')).decryptAes(text, key)
  const iv = new TextEncoder().encode(key)
  const secret = await crypto.subtle.importKey('raw', iv, 'AES-CBC', false, ['decrypt'])
  const bytes = Uint8Array.from(atob(text), (letter) => letter.charCodeAt(0))
  return new TextDecoder().decode(
    await crypto.subtle.decrypt({ name: 'AES-CBC', iv }, secret, bytes),
  )
}
