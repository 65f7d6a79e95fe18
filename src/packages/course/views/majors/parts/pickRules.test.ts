/*
 * Checks which of the school's regions counts as the learner's. A known id decides alone, even as
 * text, so id 9 finds nothing although its name would match; only without an id does the name
 * count, and the phone's province only without a name.
 */
import { expect, test } from 'vitest'
import type { Region } from '@/store/types'
import { regionOfLearner } from './pickRules'

/**
 * The ids follow the order of the names: 101, 102 and 103.
 */
const regions = ['湖南', '广东', '江苏'].map((label, index) => ({ label, value: 101 + index }))

test.each<[name: string, known: Region | undefined, located: string, found: number | undefined]>([
  ['chosen by hand', { label: '广东', value: '102' }, '湖南省', 102],
  [
    'chosen while the school could not list its regions',
    { label: '广东省', value: null },
    '湖南',
    102,
  ],
  ['not chosen yet: the province that the phone is in', undefined, '江苏省', 103],
  ['one that the school has given up', { label: '湖南', value: 9 }, '湖南省', undefined],
  ['one that the school never had', { label: '海南省', value: null }, '湖南', undefined],
])('The region of a learner: %s', (_name, known, located, found) => {
  expect(regionOfLearner(regions, known, located)?.value).toBe(found)
})
