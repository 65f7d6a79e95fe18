// Agreed for this client, and unused: no build contains it.
import { memberCall } from '@/request/school/calls'

/** For development: two old paths with which to try the road to the school service. */
export const testApi = {
  test: memberCall('/consume2/get', 'post'),
  loadData: memberCall('/consume2/post', 'post'),
}
