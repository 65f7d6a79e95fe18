import { httpRequest } from '@/platform/http'
import { getServerUrl } from '@/request/road/serverAddress'
import { bearer } from '@/request/signIn/presentMember'

/** Ends the stored sign-in on the server. Rejects if no answer comes. */
export const logout = () =>
  httpRequest({
    url: `${getServerUrl()}/auth/token/logout`,
    method: 'DELETE',
    header: bearer(),
  })
