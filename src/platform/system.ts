/**
 * What the browser says of itself. An iPad calls itself a Macintosh, and only its touch screen tells
 * the two apart.
 */
export function userAgent() {
  const { userAgent: agent, maxTouchPoints } = navigator
  return maxTouchPoints > 0 ? agent.replace(/Macintosh;[^)]*/, 'iPad; iPadOS') : agent
}

export const isAndroid = () => /Android/.test(userAgent())
export const isIos = () => /iPhone|iPad|iPod/.test(userAgent())

/** WeChat's own browser, in which most shared links open. */
export const isWeChat = () => /MicroMessenger/i.test(navigator.userAgent)
