/*
 * Checks the letter chosen for a name and the grouping built on it.
 */
import { expect, test } from 'vitest'
import { byInitial, initialOf } from './initials'

test('a name is listed under the first letter of its pinyin', () => {
  const names =
    '阿 本科 初中 大专 二级 法学 高中 护理 机械 会计 临床 满 年 欧 培训 其他 人力 硕士 土木 物联 消防 应急 中专 bim 3D （'
  // 会计 yields H because only its first character is compared. Latin names use their own letter; a
  // digit or bracket gives "#".
  expect(names.split(' ').map(initialOf).join('')).toBe('ABCDEFGHJHLMNOPQRSTWXYZB##')
  expect(initialOf('')).toBe('#')
})

test('letters are sorted, and their entries keep the order of the list', () => {
  // 博士 stays before 本科, as in the input.
  const groups = byInitial(['硕士', '博士', '3年', '本科'].map((contentName) => ({ contentName })))
  expect(
    groups.map(({ letter, entries }) => letter + entries.map(({ contentName }) => contentName)),
  ).toEqual(['#3年', 'B博士,本科', 'S硕士'])
})
