// Other programs may still name this. Nothing in the app uses it.
import { memberCall } from '@/request/school/calls'

/** For development: two old paths with which to try the road to the school service. */
export const testApi = {
  test: memberCall('/consume2/get', 'post'),
  loadData: memberCall('/consume2/post', 'post'),
}
