import { restartApp } from '@/platform/runtime'
import { chooseNextServer } from '@/request/serverAddress'

/** The way out of a network failure. */
export function restartOnNextServer() {
  chooseNextServer()
  void restartApp()
}
