export const isWeChat = (agent = navigator.userAgent) => /micromessenger/i.test(agent)

/** Any Apple device, including Macs. */
export const isApple = (agent = navigator.userAgent) => /iphone|mac|ipod|ipad|ios/i.test(agent)

/** An iPhone, iPad or iPod, according to the platform that its browser names. */
export const isAppleHandheld = (agent = navigator.userAgent) =>
  /\(i[^;]+;( U;)? CPU.+Mac OS X/.test(agent)

export const isPhone = (agent = navigator.userAgent) =>
  /.(Android|iPhone|SymbianOS|Windows Phone|iPad|iPod)/.test(agent)
