/*
 * Checks the finders of too new features on short pieces of code, without a build. Each row of the
 * two tables pairs a piece with the exact list of findings, so order and repetition count, and an
 * empty list guards against false alarms. The last two tests cover mixed colours and the
 * exceptions.
 */
import { expect, test } from 'vitest'
import { tooNewInScript } from './inScript'
import { tooNewInStyle } from './inStyle'
import { unmixable } from './unmixable'
import { hasWayRound } from './waysRound'

// The rows also separate lookalikes: `map` on `a.values()` is the iterator's, while on
// `Object.values(a)` it is the array's. A named group is no look-behind, although both begin with
// `(?<`.
test.each([
  ['structuredClone(a)', ['structuredClone']],
  ['Object.groupBy(a, b); Promise.withResolvers()', ['Object.groupBy', 'Promise.withResolvers']],
  ['new BroadcastChannel("a"); window.navigation', ['BroadcastChannel', 'navigation']],
  [
    'a.roundRect(1); a.union(b); crypto.randomUUID()',
    ['.roundRect', '.union', 'crypto.randomUUID'],
  ],
  ['a.values().map(b)', ['Iterator.map']],
  ['/(?<!a)b/; RegExp(`(?<=a)b`)', ['look-behind', 'look-behind']],
  ['a.map(structuredClone); a instanceof OffscreenCanvas', ['structuredClone', 'OffscreenCanvas']],
  ['RegExp(`a`, `gv`); a.showModal()', ['pattern flag v', '.showModal']],
  ['a.closest("b:has(c)"); a.style.height = `100dvh`', [':has', 'dvh']],
  ['Object.values(a).map(b); a.replaceAll(/(?<b>c)(?:d)/g, ""); a?.flat()', []],
])('script: %s', (code, features) =>
  expect(tooNewInScript(code).map(({ feature }) => feature)).toEqual(features),
)

test.each([
  ['a:has(b) { rotate: 1deg }', [':has', 'rotate']],
  ['a { height: 1dvh; color: color-mix(in srgb, red, blue) }', ['dvh', 'color-mix()']],
  ['@container (width < 1px) {} @media (width < 1px) {}', ['@container', '@media range_syntax']],
  ['a { overflow: clip } @supports not (overflow: clip) { b { top: 0 } }', ['overflow: clip']],
  ['a { overflow: clip } @supports not (overflow: clip) { a { top: 0 } }', []],
  ['a { height: 1vh; height: calc(1dvh - var(--b)) }', ['dvh']],
  ['a { height: 1vh; height: 1dvh; inset: 0; aspect-ratio: 1 }', []],
  ['@supports (rotate: 1deg) { a { rotate: 1deg } }', []],
])('style: %s', (css, features) =>
  expect(tooNewInStyle(css).map(({ feature }) => feature)).toEqual(features),
)

test('a mixed variable has to have its channels wherever it is set', () => {
  // `--a-r` in `rgb()` makes `--a` a mixed variable, and `--a` takes its value from `--b`, so both
  // need channels. Setting `--c` concerns neither, while the second case sets both without
  // channels.
  const mix = 'a { color: rgb(var(--a-r), 0, 0); --a-r: var(--b-r); --a: var(--b) }'
  expect(unmixable([mix, 'b { --c: red }'], ['({ "--c": 1 })'])).toEqual([])
  expect(unmixable([mix, 'b { --b: red }'], ['({ "--a": 1 })'])).toEqual(['--a', '--b'])
})

// The same feature in the same file is excused only where the fills are loaded.
test('a way round holds only where it was made', () => {
  expect(hasWayRound({ feature: '.toSorted', place: 'src/a.ts', getsFills: true })).toBe(true)
  expect(hasWayRound({ feature: '.toSorted', place: 'src/a.ts', getsFills: false })).toBe(false)
  expect(hasWayRound({ feature: 'navigator.locks', place: 'src/a.ts' })).toBe(false)
})
