import { parse, type Declaration } from 'postcss'

/**
 * Mixed colours are sums of the channels that the build adds to a variable
 * (`build/mixedColours.ts`). This finds the variables that are mixed, but set somewhere without
 * these channels.
 */
export function unmixable(sheets: string[], scripts: string[]) {
  const declarations: Declaration[] = []
  for (const sheet of sheets) parse(sheet).walkDecls((one) => void declarations.push(one))

  const mixed = new Set(declarations.filter(({ prop }) => !prop.endsWith('-r')).flatMap(readBy))
  // The loop also visits the names that it adds: the variables from which the mixed ones are made.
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
