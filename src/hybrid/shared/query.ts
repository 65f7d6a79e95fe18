/** The first value under this name, in any letter case and not decoded. Empty when there is none. */
export const queryValue = (name: string, search = location.search) =>
  new RegExp(`[?&]${name}=([^&]+)`, 'i').exec(search)?.[1] ?? ''
