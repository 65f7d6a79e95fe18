/** The first value with this name in any letter case, not decoded. Empty if there is none. */
export const queryValue = (name: string, search = location.search) =>
  new RegExp(`[?&]${name}=([^&]+)`, 'i').exec(search)?.[1] ?? ''
