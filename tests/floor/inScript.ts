import { parseSync, Visitor, type ESTree } from 'vite'
import { isTooNew, partsOf, web } from './compatibility'

interface Use {
  feature: string
  /** The position in the text. */
  offset: number
}

const owners = [...partsOf(web.javascript.builtins), ...partsOf(web.api)]
const globals = new Map([...partsOf(web.api.Window), ...owners])

/** Globals whose type is known from their name. */
const kinds = new Map(
  Object.entries({
    crypto: 'Crypto',
    document: 'Document',
    history: 'History',
    navigator: 'Navigator',
    performance: 'Performance',
    screen: 'Screen',
  }),
)
const windows = ['window', 'self', 'globalThis']

/**
 * Built code has no types, so this recognises a new member by its name. The name must be new on an
 * object that the floor already has, and must not exist on any other.
 */
const newMembers = new Set<string>()
const oldMembers = new Set<string>()
for (const [kind, owner] of owners) {
  // Scripts get a dialog without naming its type.
  if (isTooNew(owner) && kind !== 'HTMLDialogElement') continue
  for (const [name, member] of partsOf(owner))
    (isTooNew(member) ? newMembers : oldMembers).add(name)
}

const givesIterator = /^(keys|values|entries|matchAll)$/
const iteratorHelpers = new Map(partsOf(web.javascript.builtins!.Iterator))
const { regular_expressions: patterns, classes } = web.javascript
const inTexts = [
  ['look-behind', /\(\?<[=!]/, patterns!.lookbehind_assertion],
  ['pattern modifier', /\(\?(?=[ims-])[ims]*-?[ims]*:/, patterns!.modifier],
  // Selectors and styles in a script.
  [':has', /:has\(/, web.css.selectors!.has],
  ['color-mix()', /color-mix\(/, web.css.types!.color!['color-mix']],
  ['dvh', /\d[dsl]v[hw]\b/, web.css.types!.length!.viewport_percentage_units_dynamic],
] as const

/** Finds everything that a script uses but an engine at the floor lacks. */
export function tooNewInScript(code: string) {
  const uses: Use[] = []
  const note = (feature: string, { start }: ESTree.Span) => uses.push({ feature, offset: start })
  const noteGlobal = (name: string, node: ESTree.Span) =>
    isTooNew(globals.get(name)) && note(name, node)
  const noteText = (text: string, node: ESTree.Span) => {
    for (const [name, sign, feature] of inTexts)
      if (sign.test(text) && isTooNew(feature)) note(name, node)
  }

  const noteCall = (call: ESTree.CallExpression | ESTree.NewExpression) => {
    for (const part of [call.callee, ...call.arguments]) noteGlobal(nameOf(part), part)
    // The build turns a pattern with this flag into a call, which still throws.
    const flags = nameOf(call.callee) === 'RegExp' && call.arguments[1]
    const hasSets = flags && /^["'`][a-z]*v/.test(code.slice(flags.start, flags.end))
    if (hasSets && isTooNew(globals.get('RegExp')!.unicodeSets)) note('pattern flag v', call)
  }

  const { program, errors } = parseSync('built.js', code)
  if (errors[0]) throw new Error(errors[0].message)
  new Visitor({
    BinaryExpression: ({ right }) => void noteGlobal(nameOf(right), right),
    NewExpression: noteCall,
    CallExpression(call) {
      noteCall(call)
      const { callee } = call
      if (callee.type !== 'MemberExpression' || callee.computed) return
      const { object, property } = callee
      if (isIterator(object) && isTooNew(iteratorHelpers.get(property.name)))
        note(`Iterator.${property.name}`, property)
      else if (isNewMember(callee) && !isCompound(property.name))
        note(`.${property.name}`, property)
    },
    MemberExpression(node) {
      if (node.computed) return
      const [object, { name }] = [nameOf(node.object), node.property]
      if (windows.includes(object)) return void noteGlobal(name, node.property)
      const owner = ownerOf(object)
      if (isTooNew(owner)) note(object, node)
      else if (isTooNew(owner?.[`${name}_static`] ?? owner?.[name]))
        note(`${object}.${name}`, node.property)
      // If code only reads a single plain word, it is usually a field of the app's own data.
      else if (isNewMember(node) && isCompound(name)) note(`.${name}`, node.property)
    },
    Literal: (node) => noteText(node.raw ?? '', node),
    TemplateElement: (node) => noteText(node.value.raw, node),
    StaticBlock: (node) =>
      void (isTooNew(classes!.static!.initialization_blocks) && note('static block', node)),
  }).visit(program)
  return uses
}

const nameOf = (node: ESTree.Node) => (node.type === 'Identifier' ? node.name : '')
const isCompound = (name: string) => /[a-z][A-Z]/.test(name)

const ownerOf = (name: string) =>
  globals.get(kinds.get(name) ?? (/^[A-Z]\w\w/.test(name) ? name : ''))

function isNewMember({ object, property }: ESTree.MemberExpression) {
  const name = nameOf(property)
  const isKnown = windows.includes(nameOf(object)) || ownerOf(nameOf(object))
  return !isKnown && newMembers.has(name) && !oldMembers.has(name)
}

const isIterator = (node: ESTree.Node) =>
  node.type === 'CallExpression' &&
  node.callee.type === 'MemberExpression' &&
  nameOf(node.callee.object) !== 'Object' &&
  givesIterator.test(nameOf(node.callee.property))
