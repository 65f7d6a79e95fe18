import { plugin } from '../plugins'
import { getStorage } from '../storage'

/** The push interface, where the phone has one. */
export const msgPush = () => plugin('push')

/** By this name the push service reaches the phone. A sign-in ties it to the member. */
export const pushClientId = () => (msgPush() && getStorage<string>('cid')) || null

/** Asks for the learner's consent to one-off messages. Rejects without it. */
export async function requestMessageConsent(templateId: string) {
  const messages = plugin('messages')
  if (!messages) throw new Error('No one-off messages here')
  await messages.requestConsent([templateId])
}
