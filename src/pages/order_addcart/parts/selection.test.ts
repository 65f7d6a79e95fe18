/*
 * Checks how the default tick, the stored ticks and the managing mode together decide which lines
 * are selected.
 */
import { ref } from 'vue'
import { expect, test, vi } from 'vitest'
import type { CartLine } from '@/domain/shop/cart/calls'
import { useSelection } from './selection'

vi.mock('@/store', () => ({ useRootStore: () => ({ userInfo: {} }) }))

test('a line that must be chosen again can be ticked only while managing the cart', () => {
  const lines = [1, 2, 3].map((id) => ({ id, price: id, cartNum: 1, attrStatus: id < 3 }))
  const selection = useSelection(() => lines as CartLine[])
  const state = () => [selection.selected.map(({ id }) => id).join(), selection.isAllSelect]

  selection.tickAll(true)
  expect(state()).toEqual(['1,2', true])
  selection.manage()
  expect(state()).toEqual(['1,2', false])
  selection.tickAll(true)
  expect(state()).toEqual(['1,2,3', true])

  selection.tick(lines[0] as CartLine, false)
  selection.manage()
  expect([...state(), selection.selectCountPrice]).toEqual(['2', false, 2])
  selection.manage()
  expect(state()).toEqual(['2', false])
})

test('a line that has been chosen again is ticked, whatever was ticked before', () => {
  const line = { id: 1, price: 1, cartNum: 1, attrStatus: false } as CartLine
  const lines = ref([line])
  const selection = useSelection(() => lines.value)
  // The line cannot be ticked yet, so neither call stores anything that could override its later
  // default.
  selection.tickAll(false)
  selection.tickAll(true)
  lines.value = [{ ...line, attrStatus: true }]
  expect(selection.selected).toHaveLength(1)
})
