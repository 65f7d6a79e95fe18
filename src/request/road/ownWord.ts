import type { HttpAnswer } from '@/platform/http'

/** With these a gateway says that it has lost the service, whatever body it sends. */
const gatewayStatuses = [502, 504]

export const isRecord = (body: unknown): body is Record<string, unknown> =>
  typeof body === 'object' && body !== null

/** Whether the service itself has spoken, and not a gateway or a hotel's network in its place. */
export const isOwnWord = ({ statusCode, data }: HttpAnswer) =>
  isRecord(data) &&
  (data.code !== undefined || Boolean(data.access_token)) &&
  !gatewayStatuses.includes(statusCode)
