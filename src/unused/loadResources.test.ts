/*
 * Checks that `loadResources` asks for one picture at a time and goes on after a failure.
 */
import { expect, test } from 'vitest'
import { loadResources } from './loadResources'

test('Each picture waits for the previous one, even if that fails', async () => {
  const steps: string[] = []
  HTMLImageElement.prototype.decode = async function () {
    const name = this.getAttribute('src')
    steps.push(`${name} asked`)
    // Without this pause, a loop that did not wait could pass unnoticed.
    await new Promise((resolve) => setTimeout(resolve))
    steps.push(`${name} ended`)
    if (name === 'lost') throw new Error('No picture')
  }
  await loadResources(['lost', 'next'])
  expect(steps).toEqual(['lost asked', 'lost ended', 'next asked', 'next ended'])
})
