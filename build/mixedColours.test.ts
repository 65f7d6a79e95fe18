/*
 * Runs the plugin on one rule, puts the variables it wrote into the resulting colour, and compares
 * the computed channels with those of the real mix.
 */
import postcss from 'postcss'
import { expect, test } from 'vitest'
import { mixedColours } from './mixedColours'

const variables = `--red: #f00; --alias: var(--red); --deep: color-mix(in srgb, var(--red) 50%, #004)`

/** Computes the colour as a browser would. */
function colourOf(value: string) {
  const known = new Map<string, string>()
  postcss([mixedColours()])
    .process(`a { ${variables}; color: ${value} }`, { from: 'a.css' })
    .root.walkDecls(({ prop, value }) => void known.set(prop, value))
  let text = known.get('color')!
  if (text.includes('color-mix')) return 'left as it is'
  // One pass is not enough, because `--deep-r` itself contains `var(--red-r)`. A fallback with
  // parentheses does not match until the `var()` inside it has been replaced.
  while (text.includes('var('))
    text = text.replace(/var\(([\w-]+)(?:,([^()]*))?\)/g, (_, name, or) => known.get(name) ?? or)
  // oxlint-disable-next-line typescript/no-implied-eval
  return new Function(`return [${text.replaceAll('calc', '').slice(4, -1)}]`)()
}

// In the third row, `--deep` comes to 127.5, 0, 34. Half of that plus half of red gives 191.25, 0,
// 17.
test.each([
  ['color-mix(in srgb, var(--red) 20%, #fff)', [255, 204, 204]],
  ['color-mix(\n  in srgb,\n  var(--alias) 20%,\n  #000a14\n)', [51, 8, 16]],
  ['color-mix(in srgb, var(--deep) 50%, var(--red))', [191.25, 0, 17]],
  ['color-mix(in srgb, color-mix(in srgb, #fff 50%, var(--red)) 50%, #000)', [127.5, 63.75, 63.75]],
  ['color-mix(in srgb, var(--unset, var(--red)) 40%, #000)', [102, 0, 0]],
  ['color-mix(in srgb, var(--red) 28%, transparent)', [255, 0, 0, 0.28]],
  ['color-mix(in srgb, currentcolor 10%, #fff)', 'left as it is'],
  ['color-mix(in oklab, var(--red) 10%, #fff)', 'left as it is'],
])('%s', (mix, colour) => expect(colourOf(mix)).toEqual(colour))
