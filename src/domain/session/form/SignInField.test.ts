import { createApp, h, nextTick, ref } from 'vue'
import { expect, test } from 'vitest'
import SignInField from './SignInField.vue'

test('A digit changed in the middle of a phone number leaves the caret there', async () => {
  const phone = ref('13712345678')
  const place = document.createElement('div')
  createApp(() =>
    h(SignInField, {
      kind: 'phone',
      placeholder: '',
      modelValue: phone.value,
      'onUpdate:modelValue': (text) => (phone.value = text ?? ''),
    }),
  ).mount(place)
  const field = place.querySelector('input')!

  field.value = '13 1234 5678'
  field.setSelectionRange(2, 2)
  field.dispatchEvent(new Event('input'))
  await nextTick()
  expect([phone.value, field.value, field.selectionStart]).toEqual([
    '1312345678',
    '131 2345 678',
    2,
  ])
})
