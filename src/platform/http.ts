/** The phone's HTTP client. Any status counts as an answer; it rejects only when none comes. */
export interface HttpOptions {
  url: string
  method?: string
  data?: Record<string, unknown>
  header?: Record<string, string | number>
  /** In milliseconds. */
  timeout?: number
  signal?: AbortSignal
  /** Lets the request outlive the page. */
  keepalive?: boolean
}

export interface HttpAnswer<Body = unknown> {
  statusCode: number
  data: Body
  /** The client's own description of the outcome, for messages. */
  errMsg: string
  /** The service has named a time to wait before the next request. */
  asksToWait: boolean
}

const defaultTimeout = 60_000

export async function httpRequest<Body = unknown>(options: HttpOptions): Promise<HttpAnswer<Body>> {
  const method = (options.method ?? 'GET').toUpperCase()
  const headers = headersOf(options)
  const inAddress = method === 'GET' || method === 'HEAD'
  const response = await fetchAtOnce(
    inAddress ? withQuery(options.url, options.data) : options.url,
    {
      method,
      headers,
      keepalive: options.keepalive,
      body: inAddress ? undefined : bodyOf(options.data, headers),
      signal: limitedBy(options.timeout ?? defaultTimeout, options.signal),
    },
  )
  return answerOf('request', response)
}

const unanswered: string[] = []

/** The browser's cache delays a GET while another one to the same address is pending. */
function fetchAtOnce(url: string, settings: RequestInit) {
  const hasTwin = settings.method === 'GET' && unanswered.includes(url)
  const answer = fetch(url, hasTwin ? { ...settings, cache: 'no-store' } : settings)
  const forget = () => unanswered.splice(unanswered.indexOf(url), 1)
  unanswered.push(url)
  answer.then(forget, forget)
  return answer
}

interface UploadOptions extends Pick<HttpOptions, 'url' | 'header' | 'signal'> {
  file: Blob
  /** Name of the form field that holds the file. */
  name: string
  formData?: Record<string, string>
}

export async function uploadFile<Body = unknown>(
  options: UploadOptions,
): Promise<HttpAnswer<Body>> {
  const form = new FormData()
  for (const [name, value] of Object.entries(options.formData ?? {})) form.append(name, value)
  form.append(options.name, options.file)
  const response = await fetch(options.url, {
    method: 'POST',
    headers: headersOf(options),
    body: form,
    signal: limitedBy(defaultTimeout, options.signal),
  })
  return answerOf('uploadFile', response)
}

function headersOf({ header = {} }: Pick<HttpOptions, 'header'>) {
  const headers = new Headers()
  for (const [name, value] of Object.entries(header)) headers.set(name, String(value))
  return headers
}

const answerOf = async <Body>(call: string, response: Response): Promise<HttpAnswer<Body>> => ({
  statusCode: response.status,
  data: parsed(await response.text()) as Body,
  errMsg: response.ok ? `${call}:ok` : `${call}:fail ${response.statusText}`.trim(),
  asksToWait: response.headers.has('retry-after'),
})

function withQuery(url: string, data: HttpOptions['data'] = {}) {
  const query = formOf(data).toString()
  return query ? url + (url.includes('?') ? '&' : '?') + query : url
}

function bodyOf(data: HttpOptions['data'] = {}, headers: Headers) {
  const type = headers.get('content-type') ?? ''
  if (type.includes('application/x-www-form-urlencoded')) return formOf(data)
  if (!type) headers.set('content-type', 'application/json')
  return JSON.stringify(data)
}

function formOf(data: Record<string, unknown>) {
  const form = new URLSearchParams()
  for (const [name, value] of Object.entries(data)) {
    if (value === undefined || value === null) continue
    form.append(name, typeof value === 'object' ? JSON.stringify(value) : String(value))
  }
  return form
}

function limitedBy(timeout: number, signal?: AbortSignal) {
  const limit = AbortSignal.timeout(timeout)
  return signal ? AbortSignal.any([signal, limit]) : limit
}

/** Anything that is not JSON stays a text, and "null" counts as an empty body. */
function parsed(text: string): unknown {
  try {
    return JSON.parse(text) ?? ''
  } catch {
    return text
  }
}
