/** The address of a drawn picture, for example `picture('cover', { title, tag })`. */
export function picture(drawing: string, asked: Record<string, string | number>) {
  const values = Object.entries(asked).map(
    ([name, value]) => `${name}=${encodeURIComponent(value)}`,
  )
  return `/demo/pictures/${drawing}.svg?${values.join('&')}`
}
