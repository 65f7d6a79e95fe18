/*
 * Checks the form rules with small fields built by `field`: which values count as missing, which
 * patterns reject a text, how typed text is corrected, and what a blank form starts with.
 */
import { expect, test } from 'vitest'
import type { DesignerField, FieldValue } from '@/domain/material/types'
import { blankForm, mistakeIn, optionsOf, tidied } from './formRules'

/**
 * The placeholder contains the model name, so a message such as "b 的提示" tells which field it came
 * from. Entries in `config` override the defaults, among them `required`.
 */
const field = (tagIcon: string, config = {}, __vModel__ = 'a'): DesignerField => ({
  __config__: { tagIcon, label: '学历', required: 1, ...config },
  __vModel__,
  __slot__: { options: [{ label: '大专', value: 0 }] },
  placeholder: `${__vModel__} 的提示`,
})

// A 0 counts as filled. Spaces alone are a mistake in a textarea, but a line break passes, because
// the rule looks for spaces only. Radio buttons and sliders have no message of their own, so they
// pass even when empty.
test.each<[string, FieldValue, string | undefined]>([
  ['input', '', 'a 的提示'],
  ['textarea', '   ', 'a 的提示'],
  ['textarea', '\n', undefined],
  ['select', 0, undefined],
  ['cascader', '', 'a 的提示'],
  ['checkbox', [], '请选择学历'],
  ['date-range', '', '请选择学历'],
  ['uploadPicture', '', '请上传学历'],
  ['selfUpload', [], '请上传图片'],
  ['radio', '', undefined],
  ['slider', '', undefined],
])('a required %s that holds %j: %s', (kind, value, mistake) =>
  expect(mistakeIn({ a: value }, [field(kind)])?.text).toBe(mistake),
)

// A rare character is also tried as 一: 王𠮷 becomes 王一 and fits {2}, while 王𠮷𠮷 becomes 王一一 and does
// not. A pattern that cannot be compiled, such as "/(/", rejects nothing.
test.each([
  ['/^ab$/i', 'AB', true],
  ['/^ab$/', 'AB', false],
  [' /^ab$/; ', 'ab', true],
  ['^ab$ ', 'ab', true],
  ['^[\\u4e00-\\u9fa5]{2}$', '王𠮷', true],
  ['^[\\u4e00-\\u9fa5]{2}$', '王𠮷𠮷', false],
  ['^\\d+/\\d+$', '1/2', true],
  ['^\\d+$', 'x', false],
  ['/(/', 'x', true],
  ['/a/zz', 'x', true],
  [undefined, 'x', true],
])('the pattern %s lets %s pass: %s', (pattern, value, passes) => {
  const fields = [field('input', { regList: [{ pattern, message: '不对' }] })]
  expect(mistakeIn({ a: value }, fields)?.text).toBe(passes ? undefined : '不对')
})

// The first candidate that meets the rule wins, and the trimmed text stays if none does, as with
// 3.5. Without a pattern the trimmed text wins at once, which is why the blank inside "2027 年"
// survives.
test.each([
  ['^1\\d{10}$', '+86 138 0013 8000 ', '13800138000'],
  ['^\\d{17}[\\dX]$', '43011119960318002x', '43011119960318002X'],
  ['^[\\u4e00-\\u9fa5·]+$', '阿依古丽•买买提', '阿依古丽·买买提'],
  ['^[\\u4e00-\\u9fa5]+$', '阿依古丽•买买提', '阿依古丽·买买提'],
  ['^\\d+$', '3.5', '3.5'],
  [undefined, ' 2027 年 ', '2027 年'],
])('where the pattern is %s, "%s" is taken as "%s"', (pattern, typed, taken) => {
  expect(tidied(field('input', { regList: [{ pattern }] }), typed)).toBe(taken)
})

test('optional fields are not checked, and the first mistake in the others shows', () => {
  const optional = field('input', {
    required: false,
    regList: [{ pattern: '^x$', message: '不对' }],
  })
  // The form has no entry for b or c. Both count as empty, and b is reported because it comes
  // first.
  const fields = [optional, field('date', {}, 'b'), field('time', {}, 'c')]
  expect(mistakeIn({ a: 'y' }, fields)).toEqual({ field: fields[1], text: 'b 的提示' })
})

test('only radio buttons begin with a value', () => {
  const fields = [field('select'), field('radio', {}, 'b'), field('slider', {}, 'c')]
  // Comparing the JSON text also fixes the order of the keys and tells 0 from "0".
  expect(JSON.stringify(blankForm(fields))).toBe('{"a":"","b":0,"c":""}')
})

test('An option of which only the name was typed has that as its value', () => {
  const options = [
    { label: '理论', value: '' },
    { label: '实操', value: 0 },
  ]
  const values = optionsOf({ __vModel__: 'a', __slot__: { options } }).map(({ value }) => value)
  expect(values).toEqual(['理论', 0])
})
