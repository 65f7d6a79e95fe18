/*
 * Checks that the list draws exactly the rows it is given, in order, when ids repeat.
 */
import { createApp, h, nextTick, ref } from 'vue'
import { expect, test } from 'vitest'
import LongList from './LongList.vue'

test('Rows that new ones have pushed to the next page arrive twice, and disappear like the others', async () => {
  const rows = ref<{ id: number }[]>([])
  const place = document.createElement('div')
  const draw = ({ row }: { row: { id: number } }) => h('p', row.id)
  createApp(() => h(LongList, { rows: rows.value, rowKey: 'id' } as never, draw as never)).mount(
    place,
  )

  // The second 3 needs a key of its own, as Vue can leave a row behind when two share one. The
  // objects are new each time, so only the ids connect the steps.
  for (const ids of [[1, 2, 3, 3, 4], [0, 1, 2, 3, 4, 5], []]) {
    rows.value = ids.map((id) => ({ id }))
    await nextTick()
    expect([...place.querySelectorAll('p')].map(({ textContent }) => Number(textContent))).toEqual(
      ids,
    )
  }
})
