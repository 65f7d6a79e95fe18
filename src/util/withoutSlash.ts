/** Paths are appended to addresses, which settings often end with a slash. */
export const withoutSlash = (address = '') => address.replace(/\/+$/, '')
