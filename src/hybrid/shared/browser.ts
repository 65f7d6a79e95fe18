/** Any Apple device, including Macs. */
export const isApple = (agent = navigator.userAgent) => /iphone|mac|ipod|ipad|ios/i.test(agent)

/**
 * The leading dot needs a character before the name, so "Android crawler" does not match.
 */
export const isPhone = (agent = navigator.userAgent) =>
  /.(Android|iPhone|SymbianOS|Windows Phone|iPad|iPod|(Phone|Tablet); OpenHarmony)/.test(agent)
