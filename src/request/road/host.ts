/** What the request layers need of the app around them. They know nothing of its store and pages. */
interface RequestHost {
  /** Shows that a call is on its way. What it returns says that the call has ended. */
  showLoader(): () => void
  renewSignIn(): Promise<void>
  signOut(): void
  /** Each of the two services has its own way to the login page. */
  askForSignIn(service: 'school' | 'shop'): void
}

const nothing = () => {}

/** Until the app has filled it in, calls go out and come back without anybody being told. */
export const host: RequestHost = {
  showLoader: () => nothing,
  renewSignIn: async () => {},
  signOut: nothing,
  askForSignIn: nothing,
}

export const hostRequests = (app: RequestHost) => void Object.assign(host, app)
