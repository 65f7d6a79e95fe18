import type { Identifier } from '@mdn/browser-compat-data'
import { parse, type Declaration, type Node } from 'postcss'
import selectorParser from 'postcss-selector-parser'
import valueParser from 'postcss-value-parser'
import { isTooNew, partsOf, web } from './compatibility'

const { properties, selectors, types, 'at-rules': atRules } = web.css as Record<string, Identifier>

/**
 * The functions by name, at any level of the types. If a name occurs more than once, the top one
 * counts.
 */
const functions = new Map<string, Identifier>()
for (let level = partsOf(types); level.length > 0; level = level.flatMap(([, one]) => partsOf(one)))
  for (const [name, type] of level) if (!functions.has(name)) functions.set(name, type)

/** Phones do not need these. */
const ofMouse = ['cursor', 'resize']

const unitFamilies = [
  [/^cq/, 'container_query_length_units'],
  [/^dv/, 'viewport_percentage_units_dynamic'],
  [/^sv/, 'viewport_percentage_units_small'],
  [/^lv/, 'viewport_percentage_units_large'],
] as const
const unitNamed = (unit: string) =>
  types!.length![unitFamilies.find(([sign]) => sign.test(unit))?.[1] ?? unit]

/**
 * Finds everything that a style sheet uses but an engine at the floor lacks. It ignores anything
 * under `@supports`, anything with a twin under `@supports not` or with a prefix, and anything that
 * follows an older value of the same property.
 */
export function tooNewInStyle(css: string) {
  const uses: { feature: string; rule: string }[] = []
  parse(css).walk((node) => {
    if (isAskedFor(node)) return
    const note = (feature: string) => uses.push({ feature, rule: ruleOf(node) })
    if (node.type === 'decl') inDeclaration(node).forEach(note)
    if (node.type === 'rule') inSelector(node.selector).forEach(note)
    if (node.type === 'rule' && node.parent?.type === 'rule' && isTooNew(selectors!.nesting))
      note('nesting')
    if (node.type === 'atrule') inAtRule(node.name, node.params).forEach(note)
  })
  return uses
}

function inDeclaration(declaration: Declaration): string[] {
  const { prop, value, parent } = declaration
  const siblings = parent!.nodes.filter((node) => node.type === 'decl')
  const prefixes = siblings.some((other) => other.prop === `-webkit-${prop}`) ? ['-webkit-'] : []
  if (ofMouse.includes(prop) || hasOtherwise(declaration)) return []
  if (isTooNew(properties![prop], prefixes)) return [prop]

  // The browser accepts a value with a variable before it can check it, so the older value is lost.
  const canFallBack = !prop.startsWith('--') && !value.includes('var(')
  const older = siblings.slice(0, siblings.indexOf(declaration))
  if (canFallBack && older.some((other) => other.prop === prop)) return []

  const found: string[] = []
  // The browser never reads the unit if the fills have set the variable.
  valueParser(value.replace(/var\(--(cq[wh]), ?1\1\)/g, '')).walk(({ type, value: word }) => {
    if (type === 'function' && isTooNew(functions.get(word))) found.push(`${word}()`)
    if (type !== 'word') return
    const length = valueParser.unit(word)
    if (length && isTooNew(unitNamed(length.unit))) found.push(length.unit)
    if (isTooNew(properties![prop]?.[word], prefixes)) found.push(`${prop}: ${word}`)
  })
  return found
}

function inSelector(selector: string) {
  const found: string[] = []
  selectorParser()
    .astSync(selector)
    .walkPseudos(({ value }) => {
      if (isTooNew(selectors![value.replace(/^:+/, '')])) found.push(value)
    })
  return found
}

function inAtRule(name: string, condition: string) {
  if (isTooNew(atRules![name])) return [`@${name}`]
  if (name !== 'media') return []
  const asked = [...condition.matchAll(/\(([a-z-]+)/g)].map(([, word]) => word!)
  if (/[<>=]/.test(condition)) asked.push('range_syntax')
  return asked.filter((word) => isTooNew(atRules!.media![word])).map((word) => `@media ${word}`)
}

function hasOtherwise({ prop, value, parent }: Declaration) {
  const isForRule = (node: Node) => ruleOf(node).includes(ruleOf(parent as Node))
  return parent!.parent!.nodes.some(
    (node) =>
      node.type === 'atrule' &&
      node.params.replaceAll(' ', '') === `not(${prop}:${value})` &&
      node.nodes?.some(isForRule),
  )
}

const isAskedFor = ({ parent }: Node): boolean =>
  Boolean(parent) &&
  (('name' in parent! && parent.name === 'supports') || isAskedFor(parent as Node))

const ruleOf = (node: Node) =>
  String(node.type === 'decl' ? node.parent : node)
    .split('{')[0]!
    .replace(/\[data-v-\w+\]/g, '')
