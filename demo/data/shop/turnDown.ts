import { HTTPException } from 'hono/http-exception'

/** Ends the request with the shop's refusal. */
export function turnDown(message: string): never {
  throw new HTTPException(500, { message })
}
