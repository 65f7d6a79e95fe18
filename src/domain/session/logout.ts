import { httpRequest } from '@/platform/http'
import { getStorage } from '@/platform/storage'
import { getServerUrl } from '@/request/road/serverAddress'

/** Ends the stored sign-in on the server. Rejects if no answer comes. */
export const logout = () =>
  httpRequest({
    url: `${getServerUrl()}/auth/token/logout`,
    method: 'DELETE',
    header: { Authorization: `Bearer ${getStorage<string>('token')}` },
  })
