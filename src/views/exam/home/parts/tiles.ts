/*
 * Describes two groups of tiles as plain data, each with its texts, icon and the page it leads to.
 * There is no logic here: what sets similar tiles apart is the query in their address.
 */
import type { Component } from 'vue'
import IconPast from '~icons/fluent-color/book-open-24'
import IconNotes from '~icons/fluent-color/clipboard-text-edit-24'
import IconReports from '~icons/fluent-color/data-pie-24'
import IconErrors from '~icons/fluent-color/dismiss-circle-24'
import IconHandouts from '~icons/fluent-color/document-folder-24'
import IconRecords from '~icons/fluent-color/history-24'
import IconPredictions from '~icons/fluent-color/lightbulb-filament-24'
import IconFavourites from '~icons/fluent-color/star-24'
import IconMock from '~icons/fluent-color/text-bullet-list-square-24'
import type { PageAddress } from '@/platform/pages'

/**
 * Read by position. Name and subtitle are both strings, so the type check would not notice if they
 * changed places.
 */
type Tile = [name: string, subtitle: string, icon: Component, page: PageAddress]

export const largeTiles: Tile[] = [
  ['历年真题', '真题库', IconPast, '/packages/exam/history/history?type=3'],
  ['模拟考试', '全真实战演练', IconMock, '/packages/exam/mockExams/mockExams?type=2'],
  ['备考资料', '必备实用资料', IconHandouts, '/packages/course/views/pagesCourse/pagesCourse'],
]

/**
 * The first tile opens the same page as 模拟考试 above, but with type 4 instead of 2, so the query
 * must stay with the path.
 */
export const smallTiles: Tile[] = [
  ['考前押题', '重点考点分析', IconPredictions, '/packages/exam/mockExams/mockExams?type=4'],
  ['试题收藏', '全真模拟练习', IconFavourites, '/packages/exam/collect/collect'],
  ['错题练习', '消除难点知识点', IconErrors, '/packages/exam/error/error'],
  ['做题记录', '全真模拟练习', IconRecords, '/packages/exam/record/record'],
  ['评估报告', '全真模拟练习', IconReports, '/packages/exam/reportList/reportList'],
  ['试题笔记', '记录你的笔记', IconNotes, '/packages/exam/note/note'],
]
