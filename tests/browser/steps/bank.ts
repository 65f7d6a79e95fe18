import type { Page } from 'playwright-core'
import { topPage } from '../onPage'

export const bankTab = '/views/exam/home/home'
export const subjectPage = '/packages/course/views/majors/selectSubject/selectSubject'

/** A button in the first exam, record or chapter that contains a text. */
export const buttonOf = (page: Page, row: string | RegExp, name: string) =>
  topPage(page)
    .locator('article, .row')
    .filter({ hasText: row })
    .first()
    .getByRole('button', { name, exact: true })

/**
 * Once the school has answered, it lists a subject a second time if the member has courses in it.
 */
export const subjectTile = (page: Page, name: string) =>
  topPage(page).getByRole('button', { name, exact: true }).last()
