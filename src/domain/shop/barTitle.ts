/** Shortens the name of a product or an article for the title bar. */
export const barTitle = (name?: string | null) =>
  name ? `${[...name].slice(0, 7).join('')}...` : ''
