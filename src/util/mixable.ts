/**
 * An inline style that sets one colour variable to another, together with the channels that
 * `color-mix` needs (`build/mixedColours.ts`): `mixable('tint', 'warn')`.
 */
export const mixable = (name: string, token: string) =>
  Object.fromEntries(
    ['', '-r', '-g', '-b'].map((end) => [`--${name}${end}`, `var(--${token}${end})`]),
  )
