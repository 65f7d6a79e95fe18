/**
 * Video services name their files with `http:` unless told otherwise. On a secure page, browsers
 * block these, except for pictures and single videos.
 */
export function fetchByHttps() {
  if (location.protocol !== 'https:') return
  const policy = document.createElement('meta')
  policy.httpEquiv = 'Content-Security-Policy'
  policy.content = 'upgrade-insecure-requests'
  document.head.append(policy)
}
