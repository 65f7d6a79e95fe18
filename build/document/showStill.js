// Runs inside index.html, before the app's code: draws what `platform/storage/stillPicture.ts` has kept.
try {
  const still = JSON.parse(localStorage.getItem('still'))
  const opensHome = /^\/mobile\/(views\/homes\/home\/home)?$/.test(location.pathname)
  const isSameBuild = still.build === document.querySelector('script[type=module]').src
  const hasFailed = document.querySelector('[data-unfit=too-old], #starting.lost')
  if (!hasFailed && opensHome && !location.search && isSameBuild && still.width === innerWidth) {
    document.documentElement.className = still.theme
    // With `document.write`, the browser waits for the styles before it draws the picture.
    const links = still.sheets.map((href) => `<link rel="stylesheet" crossorigin href="${href}">`)
    document.write(`${links.join('')}<div id="still" inert>${still.html}</div>`)
  }
} catch {
  // Without a picture, the start screen shows the app's mark.
}
