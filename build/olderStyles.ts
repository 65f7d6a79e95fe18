/*
 * Walks the declarations of a sheet and gives a few newer values a form for engines that do not
 * know them. Alignment keywords change in place. The other cases add a rule directly behind the
 * original, so that at equal weight the fallback wins by order.
 */
import type { Declaration, Plugin, Rule } from 'postcss'

/** Older engines know `start` and `end` only in grids. `flex-` differs only in reversed rows. */
const aligning = /^(align-(items|self|content)|justify-content|place-items)$/

/** Rewrites CSS that the oldest engines lack and the minifier does not translate. */
export const olderStyles = (): Plugin => ({
  postcssPlugin: 'older-styles',
  Once(sheet, { atRule }) {
    sheet.walkDecls((declaration) => {
      const { prop, value } = declaration
      const rule = declaration.parent as Rule
      // Cloning the declaration keeps its `!important`, so the fallback weighs as much as the
      // original.
      const twin = (selectors: string[], declarations: Record<string, string>) =>
        rule
          .clone({ selectors })
          .removeAll()
          .append(
            Object.entries(declarations).map(([prop, value]) => declaration.clone({ prop, value })),
          )
      // The walk also reaches the rules added here. It ends because no fallback value is itself
      // one of the cases below.
      const otherwise = (declarations: Record<string, string>) =>
        rule.after(
          atRule({ name: 'supports', params: `not (${prop}: ${value})` }).append(
            twin(rule.selectors, declarations),
          ),
        )

      // The lookbehind skips words after a hyphen: `start` becomes `flex-start`, but `flex-start`
      // does not become `flex-flex-start`.
      if (aligning.test(prop))
        declaration.value = value.replace(/(?<!-)\b(start|end)\b/g, 'flex-$1')
      if (is(declaration, 'overflow', 'clip')) otherwise({ overflow: 'hidden' })
      if (is(declaration, 'overflow-wrap', 'anywhere')) otherwise({ 'word-break': 'break-word' })
      if (is(declaration, 'contain', 'paint'))
        otherwise({ overflow: 'hidden', transform: 'translate(0)' })
      if (is(declaration, 'scrollbar-width', 'none')) {
        const bars = rule.selectors.map((selector) => `${selector}::-webkit-scrollbar`)
        rule.after(twin(bars, { display: 'none' }))
      }
    })
  },
})

const is = (declaration: Declaration, prop: string, value: string) =>
  declaration.prop === prop && declaration.value === value
