/*
 * Asks for the school's news as a guest, with `NewsItem` rows.
 */
import { guestCall } from '@/request/school/calls'
import type { NewsItem } from './types'

export const newsList = guestCall<unknown, NewsItem>('/api-pro/school/org/news/list')
