/*
 * Checks how the page's query decides whether "all" is on offer and whether the page below has to
 * close as well. Setup runs in an effect scope without rendering, and `reactive` unwraps the
 * computed fields for the comparison.
 */
import { effectScope, reactive } from 'vue'
import { expect, test } from 'vitest'
import { startPhone } from '@tests/unit/phone'
import { selectSubjectModule } from './selectSubjectModule'

const major = { value: 11, label: '', children: [{ value: 110, label: '基础知识' }] }
const majorDicts = [{ code: 'xf', label: '', value: 1, children: [major] }]

// A missing subject and the text 'null' count alike. Each row names only the fields that matter to
// it, since `toMatchObject` ignores the others.
test.each([
  ['the catalogue', { commonly: '1' }, { leavesOpener: false, offersAll: true, isAll: true }],
  [
    'practice without a subject, which can do without',
    { isShow: '1', curSubjectId: 'null' },
    { leavesOpener: false, offersAll: true, isAll: true },
  ],
  ['practice that needs one', { curSubjectId: 'null' }, { leavesOpener: true, offersAll: false }],
  ['practice that opened it by itself', {}, { leavesOpener: true, offersAll: false }],
  [
    'practice of a subject',
    { curSubjectId: '110' },
    { leavesOpener: false, offersAll: false, isAll: false, curSubjectId: '110' },
  ],
])('Opened by %s', async (_name, query, expected) => {
  await startPhone({ curMajorId: 11, majorDicts })
  const page = { query } as never
  const choice = effectScope(true).run(() => reactive(selectSubjectModule.setup(page)))
  expect(choice).toMatchObject(expected)
})
