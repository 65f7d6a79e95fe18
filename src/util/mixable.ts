/**
 * The inline style that lets one colour variable stand for another, with the channels that
 * `color-mix` needs (`build/mixedColours.ts`): `mixable('tint', 'warn')`.
 */
export const mixable = (name: string, token: string) =>
  Object.fromEntries(
    ['', '-r', '-g', '-b'].map((end) => [`--${name}${end}`, `var(--${token}${end})`]),
  )
