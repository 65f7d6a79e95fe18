/** How a product or an article is named in the bar: by its beginning, also when that is all of it. */
export const barTitle = (name?: string | null) =>
  name ? `${[...name].slice(0, 7).join('')}...` : ''
