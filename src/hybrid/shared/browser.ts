export const isWeChat = (agent = navigator.userAgent) => /micromessenger/i.test(agent)

/** Anything of Apple's, a Mac too. */
export const isApple = (agent = navigator.userAgent) => /iphone|mac|ipod|ipad|ios/i.test(agent)

/** An iPhone, iPad or iPod, by the platform that its browser names. */
export const isAppleHandheld = (agent = navigator.userAgent) =>
  /\(i[^;]+;( U;)? CPU.+Mac OS X/.test(agent)

export const isPhone = (agent = navigator.userAgent) =>
  /.(Android|iPhone|SymbianOS|Windows Phone|iPad|iPod)/.test(agent)
