/** Resolves like the promise, but rejects if that takes longer than so many milliseconds. */
export function within<Value>(time: number, promise: Promise<Value>): Promise<Value> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error(`No answer within ${time} ms`)), time)
    promise.then(resolve, reject).finally(() => clearTimeout(timer))
  })
}
