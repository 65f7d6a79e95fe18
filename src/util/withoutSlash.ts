/** Settings often end an address with a slash, and paths are appended to it. */
export const withoutSlash = (address = '') => address.replace(/\/+$/, '')
