/** Tells the page that shows this one. It may be of another host, so nothing secret goes this way. */
export const postToApp = (data: { action: string; [field: string]: unknown }) =>
  parent.postMessage({ data }, '*')
