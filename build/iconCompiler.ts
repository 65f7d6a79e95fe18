import { parse } from 'vue/compiler-sfc'
import type { Shape } from '../src/components/picture/drawIcon.ts'

type Node = {
  tag?: string
  props?: { name: string; value?: { content: string } }[]
  children?: Node[]
}

/**
 * Turns an icon into a text for `drawIcon`. In a template, each of its shapes and colour stops
 * would be code to download, and a node for Vue to create and keep. An object would be built at
 * every start, even if the icon never shows.
 */
export function compileIcon(svg: string) {
  const { template } = parse(`<template>${withShortIds(svg)}</template>`).descriptor
  const [icon] = shapesIn(template?.ast as Node)
  return `import { drawIcon } from '@/components/picture/drawIcon'
export default /* @__PURE__ */ drawIcon(${JSON.stringify(JSON.stringify(icon))})`
}

const shapesIn = ({ children = [] }: Node): Shape[] =>
  children.flatMap((child): Shape[] => {
    if (!child.tag) return []
    const pairs = child.props!.map(({ name, value }) => [name, value?.content ?? ''])
    return [[child.tag, Object.fromEntries(pairs), ...shapesIn(child)]]
  })

/** Replaces the ids of gradients and filters by numbers after an `@`, which `drawIcon` replaces. */
function withShortIds(svg: string) {
  const ids = [...svg.matchAll(/ id="([^"]+)"/g)].map(([, id]) => id)
  return svg.replace(
    /( id="|url\(#|href="#)([^")]+)/g,
    (_all, lead: string, id: string) => `${lead}@${ids.indexOf(id)}`,
  )
}
