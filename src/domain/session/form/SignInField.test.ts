import { createApp, h, nextTick, ref } from 'vue'
import { expect, test } from 'vitest'
import type { FieldKind } from './fieldKinds'
import SignInField from './SignInField.vue'

function showField(kind: FieldKind, before = '') {
  const text = ref(before)
  const place = document.createElement('div')
  createApp(() =>
    h(SignInField, {
      kind,
      placeholder: '',
      modelValue: text.value,
      'onUpdate:modelValue': (typed: string | null) => (text.value = typed ?? ''),
    }),
  ).mount(place)
  return { text, field: place.querySelector('input')! }
}

test('A digit changed in the middle of a phone number leaves the caret there', async () => {
  const { text, field } = showField('phone', '13712345678')
  field.value = '13 1234 5678'
  field.setSelectionRange(2, 2)
  field.dispatchEvent(new Event('input'))
  await nextTick()
  expect([text.value, field.value, field.selectionStart]).toEqual(['1312345678', '131 2345 678', 2])
})

test('What a password manager fills in counts, even if it only reports a change', () => {
  const { text, field } = showField('password')
  field.value = 'Learn2027'
  field.dispatchEvent(new Event('change'))
  expect(text.value).toBe('Learn2027')
})
