import { plugin } from './plugins'

/** The push interface, where the phone has one. */
export const msgPush = () => plugin('push')

/** Asks for the learner's consent to one-off messages. Rejects without it. */
export async function requestMessageConsent(templateId: string) {
  const messages = plugin('messages')
  if (!messages) throw new Error('No one-off messages here')
  await messages.requestConsent([templateId])
}
