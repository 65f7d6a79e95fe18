/** Adds signals that abort after a time or together with others, and that know the reason. */
export function fillAbortSignal() {
  // Must come first, because the fills below hand their reasons to `abort`, which such an engine
  // would ignore.
  if (!('reason' in AbortSignal.prototype)) keepReasons()

  AbortSignal.prototype.throwIfAborted ??= function (this: AbortSignal) {
    if (this.aborted) throw this.reason
  }

  AbortSignal.timeout ??= (time) => {
    const limit = new AbortController()
    setTimeout(() => limit.abort(new DOMException('signal timed out', 'TimeoutError')), time)
    return limit.signal
  }

  AbortSignal.any ??= (signals) => {
    const first = new AbortController()
    for (const signal of signals) {
      const follow = () => first.abort(signal.reason)
      // A signal that has already aborted sends no further event, so it is followed at once.
      if (signal.aborted) follow()
      else signal.addEventListener('abort', follow, { signal: first.signal })
    }
    return first.signal
  }
}

function keepReasons() {
  const { abort } = AbortController.prototype
  AbortController.prototype.abort = function (reason = new DOMException('Aborted', 'AbortError')) {
    // Set before the real abort, because listeners run during that call and may read it. A second
    // abort keeps the first reason; redefining this fixed property would throw.
    if (!this.signal.aborted) Object.defineProperty(this.signal, 'reason', { value: reason })
    abort.call(this)
  }
}
