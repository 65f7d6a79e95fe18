import type { HttpAnswer } from '@/platform/http'

/** A gateway uses these when it cannot reach the service, whatever body it sends. */
const gatewayStatuses = [502, 504]

export const isRecord = (body: unknown): body is Record<string, unknown> =>
  typeof body === 'object' && body !== null

/** Whether the answer came from the service itself, not from a gateway or a hotel's network. */
export const isOwnWord = ({ statusCode, data }: HttpAnswer) =>
  isRecord(data) &&
  (data.code !== undefined || Boolean(data.access_token)) &&
  !gatewayStatuses.includes(statusCode)
