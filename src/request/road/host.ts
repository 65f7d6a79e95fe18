/** What the request layers need from the app. They know nothing of its store and pages. */
interface RequestHost {
  /** Shows that a request is pending. Call the returned function when it has ended. */
  showLoader(): () => void
  renewSignIn(): Promise<void>
  /** For a sign-in that has ended and cannot be renewed. */
  signOut(): void
  askForSignIn(): void
}

const nothing = () => {}

/** Until the app fills this in, requests work but nothing shows. */
export const host: RequestHost = {
  showLoader: () => nothing,
  renewSignIn: async () => {},
  signOut: nothing,
  askForSignIn: nothing,
}

export const hostRequests = (app: RequestHost) => void Object.assign(host, app)
