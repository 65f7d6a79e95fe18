// The first script in the app's page while the engines walk, because their drivers can neither
// report its errors nor find a text.
{
  // Stored in the tab, so that errors during the change to another page are reported too.
  const faults = () => JSON.parse(sessionStorage.getItem('faults') ?? '[]')
  // Leaving the page cancels its pending downloads, which is not an error.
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

  // The pages below the top one stay drawn, and closed ones until they have slid away.
  const isOnTop = (part) => !part.closest('.covered, .page-leave-active, #still, [inert]')
  function shows(part) {
    const { width, height } = part.getBoundingClientRect()
    return width * height > 0 && getComputedStyle(part).visibility === 'visible' && isOnTop(part)
  }
  const says = (part, text) =>
    [part.textContent.trim(), part.placeholder, part.getAttribute('aria-label')].includes(text)

  /** The innermost elements that have this text or label, or that match a selector. */
  function find({ text, selector = 'body *' }) {
    const all = [...document.querySelectorAll(selector)]
    const found = all.filter((part) => (!text || says(part, text)) && shows(part))
    return found.filter((part) => !found.some((inner) => inner !== part && part.contains(inner)))
  }

  /** The middle of an element, if a finger would reach it there. */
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
