// Stands first in the app's page while the engines walk: their drivers can neither hear its errors
// nor find a text by themselves.
{
  // Kept by the tab, so that what a page throws as it is left is heard as well.
  const faults = () => JSON.parse(sessionStorage.getItem('faults') ?? '[]')
  // What was being fetched is broken off when the page is left, and that is no fault.
  const brokenOff = /^TypeError: (Load failed|Importing a module script failed)/
  let isLeaving = false
  addEventListener('beforeunload', () => (isLeaving = true))
  addEventListener('pageshow', () => (isLeaving = false))
  function note(...parts) {
    const text = parts.map((part) => (part?.stack ? `${part}\n${part.stack}` : part)).join(' ')
    sessionStorage.setItem('faults', JSON.stringify([...faults(), text]))
  }
  addEventListener(
    'error',
    ({ target, error, message }) => {
      if (target === window) note(error ?? message)
      else if (!isLeaving && target.matches('script, link'))
        note('Not loaded:', target.src ?? target.href)
    },
    true,
  )
  addEventListener('unhandledrejection', ({ reason }) => {
    if (!(isLeaving && brokenOff.test(reason))) note('Unhandled:', reason)
  })
  console.error = note

  // Pages under the top one stay drawn, and closed ones until they have slid away.
  const isOnTop = (part) => !part.closest('.covered, .page-leave-active, #still, [inert]')
  function shows(part) {
    const { width, height } = part.getBoundingClientRect()
    return width * height > 0 && getComputedStyle(part).visibility === 'visible' && isOnTop(part)
  }
  const says = (part, text) =>
    [part.textContent.trim(), part.placeholder, part.getAttribute('aria-label')].includes(text)

  /** The innermost parts that show this text or are labelled so, or those that match a selector. */
  function find({ text, selector = 'body *' }) {
    const all = [...document.querySelectorAll(selector)]
    const found = all.filter((part) => (!text || says(part, text)) && shows(part))
    return found.filter((part) => !found.some((inner) => inner !== part && part.contains(inner)))
  }

  /** The middle of a part, if a finger there would meet it. */
  function reach(part) {
    const { x, y, width, height } = part.getBoundingClientRect()
    const middle = [x + width / 2, y + height / 2]
    const met = document.elementFromPoint(...middle)
    return (part.closest('button') ?? part).contains(met) ? middle : undefined
  }

  window.walk = {
    takeFaults() {
      const all = faults()
      sessionStorage.removeItem('faults')
      return all
    },
    shows: (target) => find(target).length > 0,
    placeOf(target) {
      const parts = find(target)
      const place = parts.map(reach).find(Boolean)
      if (!place) parts[0]?.scrollIntoView({ block: 'center' })
      return place
    },
  }
}
