import { parse, type Declaration } from 'postcss'

/**
 * Mixed colours are sums over the channels that the build puts beside a variable
 * (`build/mixedColours.ts`). Finds the variables that are mixed, and set somewhere without them.
 */
export function unmixable(sheets: string[], scripts: string[]) {
  const declarations: Declaration[] = []
  for (const sheet of sheets) parse(sheet).walkDecls((one) => void declarations.push(one))

  const mixed = new Set(declarations.filter(({ prop }) => !prop.endsWith('-r')).flatMap(readBy))
  // What joins a set is visited too: the variables that the mixed ones are made of.
  for (const name of mixed)
    for (const one of declarations)
      if (one.prop === `${name}-r`) for (const other of readBy(one)) mixed.add(other)

  return [...mixed].filter(
    (name) =>
      declarations.some((one) => one.prop === name && !hasChannels(one)) ||
      scripts.some((script) => new RegExp(`["'\`]${name}["'\`]:`).test(script)),
  )
}

const readBy = ({ value }: Declaration) =>
  [...value.matchAll(/var\((--[\w-]+)-r[,)]/g)].map(([, name]) => name!)

const hasChannels = ({ prop, parent }: Declaration) =>
  parent!.nodes.some((other) => other.type === 'decl' && other.prop === `${prop}-r`)
