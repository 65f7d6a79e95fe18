import type { Page } from 'playwright-core'

/** Passes every field of the answers from these paths through `read`, as `JSON.parse` does. */
export const changeAnswers = (
  page: Page,
  path: string,
  read: (name: string, value: unknown) => unknown,
) =>
  page.route(`**${path}**`, async (route) => {
    const body = JSON.stringify(await (await route.fetch()).json(), read)
    await route.fulfill({ contentType: 'application/json', body })
  })
