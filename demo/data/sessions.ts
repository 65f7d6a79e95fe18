/** Who is signed in. This has its own file, so that editing the members signs nobody out. */
interface Session {
  userId: number
  refreshToken: string
  endsAt: number
}

export const lifetime = 24 * 3600

const sessions = new Map<string, Session>()
const ended = new Set<string>()
/** Refresh tokens that were used, or whose sign-in was ended. */
const spent = new Set<string>()

export function openSession(userId: number) {
  const token = crypto.randomUUID()
  const refreshToken = crypto.randomUUID()
  sessions.set(token, { userId, refreshToken, endsAt: Date.now() + lifetime * 1000 })
  return { token, refreshToken }
}

const running = (token = '') => {
  const session = sessions.get(token)
  return session && session.endsAt > Date.now() ? session : undefined
}

export const memberIdOf = (token?: string) => running(token)?.userId

export const wasEnded = (token = '') => ended.has(token)

export const wasSpent = (refreshToken = '') => spent.has(refreshToken)

export function endSession(token = '') {
  const session = sessions.get(token)
  if (!session) return
  spent.add(session.refreshToken)
  sessions.delete(token)
  ended.add(token)
}

export function endSessionsOf(userId: number) {
  for (const [token, session] of sessions) if (session.userId === userId) endSession(token)
}

/** A refresh token works only once, even after its access token has expired. */
export function redeem(refreshToken: string) {
  for (const [token, session] of sessions)
    if (session.refreshToken === refreshToken) {
      sessions.delete(token)
      spent.add(refreshToken)
      return session.userId
    }
  return undefined
}
