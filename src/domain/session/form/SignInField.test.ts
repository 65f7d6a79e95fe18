import { createApp, h, ref } from 'vue'
import { expect, test } from 'vitest'
import SignInField from './SignInField.vue'

test('What a password manager fills in counts, even if it only reports a change', () => {
  const password = ref('')
  const place = document.createElement('div')
  createApp(() =>
    h(SignInField, {
      kind: 'password',
      placeholder: '请输入密码',
      modelValue: password.value,
      'onUpdate:modelValue': (text: string | null) => (password.value = text ?? ''),
    }),
  ).mount(place)
  const field = place.querySelector('input')!
  field.value = 'Learn2027'
  field.dispatchEvent(new Event('change'))
  expect(password.value).toBe('Learn2027')
})
