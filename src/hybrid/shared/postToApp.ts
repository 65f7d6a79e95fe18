/**
 * Sends a message to the page that contains this one. Never a secret: it may be on another host.
 */
export const postToApp = (data: { action: string; [field: string]: unknown }) =>
  parent.postMessage({ data }, '*')
