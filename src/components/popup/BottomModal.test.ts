/*
 * Mounts the popup in a detached element and taps its buttons by their exact text, then looks at
 * which of the two event spies was called and with what.
 */
import { createApp, h, nextTick } from 'vue'
import { expect, test, vi } from 'vitest'
import BottomModal from './BottomModal.vue'

function show(properties: object) {
  const place = document.createElement('div')
  const cancel = vi.fn()
  const sure = vi.fn()
  const events = { onBottomModalCancel: cancel, onBottomModalSure: sure }
  createApp(() => h(BottomModal, { ...properties, ...events } as never)).mount(place)
  const buttons = [...place.querySelectorAll('button')]
  const tap = async (text: string) => {
    buttons.find((button) => button.textContent === text)!.click()
    await nextTick()
  }
  return { tap, cancel, sure }
}

/**
 * An entry may have a label, an empty label with a `dictLabel` to show instead, or be a bare
 * string.
 */
const degrees = [{ label: '本科' }, { label: '', dictLabel: '大专' }, '高中']

test('Returns the marked entry, or the first one without a tap', async () => {
  const { tap, sure } = show({ list: degrees })
  await tap('确定')
  await tap('大专')
  await tap('确定')
  await tap('高中')
  await tap('确定')
  // `flat` joins the arguments of the three calls. The first confirmation gives 本科 without a tap,
  // the others give the entry tapped just before, so the result equals the list.
  expect(sure.mock.calls.flat()).toEqual(degrees)
})

test.each([
  ['an empty list', { list: [] }],
  ['a value that is not in the list', { list: degrees, selectValue: '硕士' }],
])('With %s there is nothing to confirm', async (_name, properties) => {
  const { tap, cancel, sure } = show(properties)
  await tap('确定')
  expect(cancel).toHaveBeenCalledOnce()
  expect(sure).not.toHaveBeenCalled()
})
