import { plugin } from '@/platform/plugins'

const firstWithAppleSignIn = 13

/** Reads "iOS 13.5.1", and how a browser names it: "iPhone OS 13_5_1". */
const isSinceAppleSignIn = (system: string) =>
  Number(/\s(\d+)/.exec(system)?.[1] ?? 0) >= firstWithAppleSignIn

export const offersAppleSignIn = ({ platform, system }: { platform: string; system: string }) =>
  (platform.toLowerCase() === 'ios' && isSinceAppleSignIn(system)) ||
  Boolean(plugin('oauth')?.offersApple)
