import type { Declaration, Plugin } from 'postcss'
import valueParser, { type Node } from 'postcss-value-parser'

/** Red, green and blue, each a number or a sum over variables. */
type Channels = (number | string)[]
const letters = ['r', 'g', 'b']

/**
 * Engines at the floor lack `color-mix`, and the colours to mix are only known on the phone. So
 * each of our variables that holds a colour gets its channels as variables beside it (`--theme-r`,
 * `-g`, `-b`), and a mix becomes `rgb()` with sums of them. It follows the cascade just as the mix
 * would.
 *
 * This works for `in srgb`, hex colours, `transparent`, and variables that a style sheet or
 * `util/mixable.ts` sets. Any other mix stays as it is, and the check in `tests/floor` reports it.
 */
export const mixedColours = (): Plugin => ({
  postcssPlugin: 'mixed-colours',
  Once(sheet) {
    if (/[\\/]node_modules[\\/]/.test(sheet.source?.input.file ?? '')) return
    sheet.walkDecls((declaration) => {
      if (/^--(?!van-)/.test(declaration.prop)) addChannels(declaration)
      if (declaration.value.includes('color-mix(')) replaceMixes(declaration)
    })
  },
})

function addChannels(variable: Declaration) {
  const [value, ...more] = valueParser(variable.value.trim()).nodes
  if (!value || more.length > 0) return
  channelsOf(value)?.forEach((channel, place) =>
    variable.cloneBefore({ prop: `${variable.prop}-${letters[place]}`, value: sum(channel) }),
  )
}

function replaceMixes(declaration: Declaration) {
  declaration.value = valueParser.stringify(valueParser(declaration.value).nodes, (node) => {
    if (!isCall(node, 'color-mix')) return undefined
    const colour = translucentMix(node) ?? channelsOf(node)?.map(sum)
    return colour && `rgb(${colour.join(',')})`
  })
}

function translucentMix(mix: Call) {
  const parts = partsOf(mix)
  const seen = parts.filter(({ colour }) => colour.value !== 'transparent')
  const channels = seen.length === 1 && channelsOf(seen[0]!.colour)
  return channels ? [...channels.map(sum), rounded(seen[0]!.share)] : undefined
}

function channelsOf(colour: Node): Channels | undefined {
  if (isCall(colour, 'var')) return channelsOfVariable(colour)
  if (isCall(colour, 'color-mix')) return channelsOfMix(colour)
  const digits = /^#([\da-f]{3}|[\da-f]{6})$/i.exec(colour.value)?.[1]
  const pairs = digits?.length === 3 ? digits.replace(/./g, '$&$&') : digits
  return pairs?.match(/../g)!.map((pair) => parseInt(pair, 16))
}

function channelsOfVariable({ nodes: [name, , fallback] }: Call) {
  const others = fallback && channelsOf(fallback)
  if (fallback && !others) return
  return letters.map(
    (letter, place) => `var(${name!.value}-${letter}${others ? `,${sum(others[place]!)}` : ''})`,
  )
}

function channelsOfMix(mix: Call) {
  const parts = partsOf(mix).map(({ colour, share }) => ({ share, channels: channelsOf(colour) }))
  if (parts.length === 0 || parts.some(({ channels }) => !channels)) return
  return letters.map((_, place) =>
    parts
      .map(({ share, channels }) => {
        const channel = channels![place]!
        if (typeof channel === 'number') return rounded(channel * share)
        return `${channel.includes(' ') ? `(${channel})` : channel}*${rounded(share)}`
      })
      .join(' + '),
  )
}

/** The two colours with their shares. None unless the mix reads `in srgb, colour 12%, colour`. */
function partsOf({ nodes }: Call) {
  const [, space, first, percent, second, ...more] = nodes.filter(
    ({ type }) => type !== 'space' && type !== 'div',
  )
  if (space?.value !== 'srgb' || !/^[\d.]+%$/.test(percent?.value ?? '') || !second || more[0])
    return []
  const share = parseFloat(percent!.value) / 100
  return [
    { colour: first!, share },
    { colour: second, share: 1 - share },
  ]
}

type Call = valueParser.FunctionNode
const isCall = <Name extends string>(node: Node, name: Name): node is Call & { value: Name } =>
  node.type === 'function' && node.value === name
const rounded = (number: number) => Number(number.toFixed(3))
const sum = (channel: number | string) =>
  String(channel).includes(' ') ? `calc(${channel})` : String(channel)
