import axe, { type NodeResult } from 'axe-core'
import type { Page } from 'playwright-core'
import { themeColors } from '../../src/store/themeColors'

const themes = Object.keys(themeColors)
const nameRules = [
  'frame-title',
  'button-name',
  'aria-command-name',
  'aria-dialog-name',
  'aria-progressbar-name',
]

/** Anything that looks disabled may be pale, and the school configures the tab bar's grey. */
const exempt = ['.covered', '.dim', '.tab-bar button:not([aria-current])']

/** Grey text needs 4.5 : 1, coloured text 3 : 1. */
function isTooPale({ any: [check] }: NodeResult) {
  const { fgColor, contrastRatio } = check!.data as { fgColor: string; contrastRatio: number }
  const shares = fgColor.match(/\w\w/g)!.map((share) => parseInt(share, 16))
  const isGrey = fgColor !== '#ffffff' && Math.max(...shares) - Math.min(...shares) < 45
  return contrastRatio < (isGrey ? 4.5 : 3)
}

/**
 * The elements on the screen that are too pale in some theme, or have no name. Ignores text on
 * pictures.
 */
export async function unreadable(page: Page) {
  await page.evaluate(axe.source)
  const faults: string[] = []
  for (const theme of themes) {
    const rules = ['color-contrast', ...(theme === themes[0] ? nameRules : [])]
    for (const { id, nodes } of await page.evaluate(violationsIn, { theme, rules, exempt })) {
      const failed = id === 'color-contrast' ? nodes.filter(isTooPale) : nodes
      faults.push(...failed.map(({ html, any }) => `${theme}: ${html} ${any[0]?.message}`))
    }
  }
  return faults
}

/** Runs in the browser. */
async function violationsIn(asked: { theme: string; rules: string[]; exempt: string[] }) {
  document.documentElement.className = `theme-${asked.theme}`
  // Colours change by transitions, which start with the next frames.
  for (const _ of [1, 2, 3]) await new Promise(requestAnimationFrame)
  const { violations } = await (window as unknown as { axe: typeof axe }).axe.run(
    { exclude: asked.exempt },
    { runOnly: asked.rules, resultTypes: ['violations'], iframes: false },
  )
  return violations
}
