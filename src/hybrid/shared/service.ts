/** Without a readable answer there is no `code`, so it looks like a refusal without a reason. */
export interface Answer<Data = unknown> {
  code?: number
  msg?: string
  data?: Data
  /** Set if no answer came, or one with an HTTP error, or some other web page. */
  failed?: true
}

export type Fields = Record<string, string | number | undefined>

export const noAnswer = '网络异常请重试！'

const patience = 20_000

/** The services are on the host that serves the page. On "localhost", they are behind a proxy. */
export const serviceAddress = (path: string, host = location.hostname) =>
  (host === 'localhost' ? '/apis' : '') + path

export function get<Data>(path: string, fields: Fields = {}, headers?: Record<string, string>) {
  const query = encoded(fields)
  return ask<Data>('GET', query ? `${path}?${query}` : path, undefined, headers)
}

export const postForm = <Data>(path: string, fields: Fields) =>
  ask<Data>('POST', path, encoded(fields), { 'content-type': 'application/x-www-form-urlencoded' })

const encoded = (fields: Fields) =>
  Object.entries(fields)
    .map(([name, value = '']) => `${encodeURIComponent(name)}=${encodeURIComponent(value)}`)
    .join('&')

/** A hotel's network sends its own page instead of the service's answer. */
const isForeignPage = (call: XMLHttpRequest) =>
  !call.response && /html/.test(call.getResponseHeader('content-type') ?? '')

/** Always resolves. Old browsers cannot abort `fetch` after a timeout, so this does not use it. */
function ask<Data>(
  method: string,
  path: string,
  body?: string,
  headers: Record<string, string> = {},
) {
  return new Promise<Answer<Data>>((resolve) => {
    const call = new XMLHttpRequest()
    call.open(method, serviceAddress(path))
    for (const [name, value] of Object.entries(headers)) call.setRequestHeader(name, value)
    call.responseType = 'json'
    call.timeout = patience
    call.addEventListener('loadend', () => {
      const isGood = call.status >= 200 && call.status < 300 && !isForeignPage(call)
      resolve({ ...call.response, ...(!isGood && { failed: true }) })
    })
    call.send(body)
  })
}
