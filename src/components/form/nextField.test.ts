/*
 * Presses Enter in the first of two fields and looks where the focus is afterwards. The cases
 * share one form, so the one that moves the focus comes last.
 */
import { expect, test } from 'vitest'
import { toNextField } from './nextField'

test('Enter goes to the next field, but not while it confirms a Chinese word', () => {
  document.body.innerHTML = '<form><input id="name"><input id="city"></form>'
  const name = document.querySelector<HTMLInputElement>('#name')!
  name.addEventListener('keydown', toNextField)
  name.focus()
  const focusAfter = (enter: KeyboardEventInit) => {
    // `dispatchEvent` runs the handler before it returns, so the focus can be read at once.
    name.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', ...enter }))
    return document.activeElement?.id
  }
  expect(focusAfter({ isComposing: true, keyCode: 229 })).toBe('name')
  // In Safari, the composition is over before the key comes.
  expect(focusAfter({ keyCode: 229 })).toBe('name')
  expect(focusAfter({ keyCode: 13 })).toBe('city')
})
