import type { Page } from 'playwright-core'

export const bankTab = '/views/exam/home/home'
export const subjectPage = '/packages/course/views/majors/selectSubject/selectSubject'

export const onTop = (page: Page) => page.locator('[data-page]:not(.covered, .page-leave-active)')

/** A button in the first exam, record or chapter that contains a text. */
export const buttonOf = (page: Page, row: string | RegExp, name: string) =>
  onTop(page)
    .locator('article, .row')
    .filter({ hasText: row })
    .first()
    .getByRole('button', { name, exact: true })

export const queryOf = (page: Page) => Object.fromEntries(new URL(page.url()).searchParams)

/**
 * Once the school has answered, it lists a subject a second time if the member has courses in it.
 */
export const subjectTile = (page: Page, name: string) =>
  onTop(page).getByRole('button', { name, exact: true }).last()
