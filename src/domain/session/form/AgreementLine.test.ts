import { createApp, h, ref } from 'vue'
import { expect, test } from 'vitest'
import { getStorage } from '@/platform/storage'
import { startPhone } from '@tests/unit/phone'
import AgreementLine from './AgreementLine.vue'

test('The stored consent is the one that the tick shows', async () => {
  await startPhone()
  const isAgreed = ref(false)
  const place = document.createElement('div')
  createApp(() =>
    h(AgreementLine, {
      modelValue: isAgreed.value,
      'onUpdate:modelValue': (agrees: boolean) => (isAgreed.value = agrees),
    }),
  ).mount(place)
  place.querySelector<HTMLElement>('.tick')!.click()
  expect([isAgreed.value, getStorage('isAgreement')]).toEqual([true, true])
})
