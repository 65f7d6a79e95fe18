/*
 * Types syllables split by thin blanks into two mounted fields, one bound through vModelText and
 * one with a plain input listener, and checks the field, the caret and the text each listener
 * received.
 */
import { createApp, h, ref, withDirectives, vModelText } from 'vue'
import { expect, test } from 'vitest'
import { keepThinBlanksOut } from './thinBlanks'

test('What is typed on a pinyin keyboard loses its thin blanks at the end of the word', () => {
  keepThinBlanksOut()
  const model = ref('')
  const heard = ref('')
  const place = document.body.appendChild(document.createElement('div'))
  const take = (text: string) => (model.value = text)
  createApp(() => [
    withDirectives(h('input', { 'onUpdate:modelValue': take }), [[vModelText, model.value]]),
    h('input', {
      onInput: ({ target }: Event) => (heard.value = (target as HTMLInputElement).value),
    }),
  ]).mount(place)

  for (const field of place.querySelectorAll('input')) {
    field.dispatchEvent(new CompositionEvent('compositionstart', { bubbles: true }))
    field.value = 'Excel ji\u2006suan\u2006ji'
    // The caret stands between u and a, with one blank before it, so removing both blanks moves it
    // from 11 to 10.
    field.setSelectionRange(11, 11)
    field.dispatchEvent(new InputEvent('input', { bubbles: true }))
    // vModelText skips input events during a composition, so the model gets its text only now.
    field.dispatchEvent(new CompositionEvent('compositionend', { bubbles: true }))
    expect([field.value, field.selectionStart]).toEqual(['Excel jisuanji', 10])
  }
  expect([model.value, heard.value]).toEqual(['Excel jisuanji', 'Excel jisuanji'])

  // No composition ends here, so the change listener alone must clean the field.
  const left = place.querySelectorAll('input')[1]!
  left.value = 'fang\u2006huo'
  left.dispatchEvent(new Event('change', { bubbles: true }))
  expect(heard.value).toBe('fanghuo')
})
