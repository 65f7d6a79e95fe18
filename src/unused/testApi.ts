// Agreed for this client, and unused: no build contains it.
import { memberCall } from '@/request/school/calls'

/** Two old paths for testing the connection to the school service during development. */
export const testApi = {
  test: memberCall('/consume2/get', 'post'),
  loadData: memberCall('/consume2/post', 'post'),
}
