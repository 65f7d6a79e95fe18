import { plugin } from '../plugins'
import { getStorage } from '../storage'

/** The push interface, where the phone has one. */
export const msgPush = () => plugin('push')

/** The id by which the push service reaches the phone. A sign-in ties it to the member. */
export const pushClientId = () => (msgPush() && getStorage<string>('cid')) || null

/** Asks the learner to allow one-off messages. Rejects if they do not. */
export async function requestMessageConsent(templateId: string) {
  const messages = plugin('messages')
  if (!messages) throw new Error('No one-off messages here')
  await messages.requestConsent([templateId])
}
