/** The value, or the bound that it has passed. */
export const range = (value: number, min: number, max: number) =>
  Math.min(Math.max(value, min), max)
