import type { Order, Recorded } from '../../demo/control'

/** The demo school of one journey. No other journey uses it. */
export interface School {
  /** Slows down or refuses the next requests to a path. */
  order: (order: Order) => Promise<void>
  /** Forgets all orders and all recorded requests. */
  reset: () => Promise<void>
  /** The requests that the app sent to paths beginning like this, oldest first. */
  requests: (path: string) => Promise<Recorded[]>
  /** Sets the school's clock this many seconds ahead of the machine's, or behind it. */
  setAhead: (seconds: number) => Promise<void>
  /** Keeps the services from telling each other anything, such as a payment, until it is false. */
  holdNews: (isHeld: boolean) => Promise<void>
  /** Frees its place, so that a longer journey does not lose its school. */
  close: () => Promise<void>
}

export function schoolAt(
  address: string,
  headers: Record<string, string>,
  onRefusal: (path: string) => void,
): School {
  const ask = async (path: string, method = 'GET', body?: unknown) => {
    const answer = await fetch(`${address}/demo/${path}`, {
      method,
      headers: { ...headers, 'content-type': 'application/json' },
      body: body === undefined ? undefined : JSON.stringify(body),
    })
    return answer.json()
  }
  return {
    async order(order) {
      if ((order.status ?? 0) >= 400 || order.lose || order.breakAfter) onRefusal(order.path)
      await ask('orders', 'POST', order)
    },
    reset: async () => void (await ask('orders', 'DELETE')),
    requests: (path) => ask(`requests?path=${encodeURIComponent(path)}`) as Promise<Recorded[]>,
    setAhead: async (ahead) => void (await ask('clock', 'POST', { ahead })),
    holdNews: async (isHeld) => void (await ask('news', 'POST', { isHeld })),
    close: async () => void (await ask('school', 'DELETE')),
  }
}
