import { hasNetwork } from './restartOnNextServer'

/** The bundler asks for each style sheet once only: a lost one would leave its page bare for good. */
const lostSheets = new Set<HTMLLinkElement>()
document.addEventListener(
  'error',
  ({ target }) => {
    if (target instanceof HTMLLinkElement && target.rel === 'stylesheet') lostSheets.add(target)
  },
  true,
)

const askAgain = (lost: HTMLLinkElement) =>
  new Promise((resolve, reject) => {
    const sheet = lost.cloneNode()
    sheet.addEventListener('load', resolve)
    sheet.addEventListener('error', () => reject(new Error(`${lost.href} did not arrive`)))
    lostSheets.delete(lost)
    lost.replaceWith(sheet)
  })

/** Fetches the code of a page or a block, along with the styles that were lost before. */
export async function fetchCode<Code>(load: () => Promise<Code>) {
  const [code] = await Promise.all([load(), ...[...lostSheets].map(askAgain)])
  return code
}

/** A browser may hold on to a failed fetch of code, and after an update that code is gone for good. */
export async function reloadForCode() {
  if (await hasNetwork()) location.reload()
}
