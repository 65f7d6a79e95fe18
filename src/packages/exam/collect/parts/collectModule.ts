/*
 * Backs a page entirely with the own-questions state, opened on the favourites book.
 */
import { favourites } from '@/domain/bank/own/books'
import { useOwnQuestions } from '@/domain/bank/own/useOwnQuestions'
import { definePageModule } from '@/platform/pages'

export const collectModule = definePageModule('collectModule', () => useOwnQuestions(favourites))
