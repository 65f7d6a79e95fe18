// Agreed for this client, and unused: no build contains it.
import { cache } from '@/platform/storage/cache'
import { plugin } from '@/platform/plugins'
import { useRootStore } from '@/store'
import { useShopStore } from '@/store/shop'
import { logger } from '@/util/logger'
import { login } from '@/domain/session/login'
import { cachedMember, checkLogin, STATE_R_KEY } from './checkLogin'

const log = logger('unused/routine/routine')

/** In seconds. */
const codeLifetime = 10_800

/** Rejects in a browser. */
async function platform() {
  const authorisation = plugin('authorisation')
  // Thrown inside an async function, this arrives as a rejection, which `isAuth` and `getProvider`
  // turn into false.
  if (!authorisation) throw new Error('This device has no sign-in of its own')
  return authorisation
}

/** Signs in with the account of the platform that the app runs in, like a mini-program. */
export const routine = {
  scopeUserInfo: 'scope.userInfo',

  // Only whether the settings can be asked counts. Their content is not looked at.
  isAuth: () =>
    platform()
      .then((phone) => phone.settings())
      .then(
        () => true,
        () => false,
      ),

  getProvider: () =>
    platform()
      .then((phone) => phone.providers('oauth'))
      .catch(() => false as const),

  /** Rejects without a reason. */
  async getCode() {
    // This is `false` if the providers could not be asked, and is passed to `signIn` all the same.
    const provider = await routine.getProvider()
    const { code } = await platform()
      .then((phone) => phone.signIn(provider))
      .catch(() => Promise.reject())
    // Kept for 10,800 seconds, which is three hours, unless `checkLogin` finds no valid sign-in
    // and deletes it earlier.
    if (code) cache.set(STATE_R_KEY, code, codeLifetime)
    return code
  },

  getUserCode: async (): Promise<string | undefined> =>
    (await routine.isAuth()) ? routine.getCode() : '',

  async getUserProfile() {
    // Both run at the same time. A failed code becomes an empty text and leaves the profile
    // usable, whereas a failed profile rejects the whole call.
    const [code, profile] = await Promise.all([
      routine.getUserCode().catch(() => ''),
      platform().then((phone) => phone.profile({ lang: 'zh_CN', desc: '用于完善会员资料' })),
    ]).catch((error) => {
      log.info('No profile', error)
      throw error
    })
    // An empty code adds no `code` field at all.
    return { userInfo: { ...profile, ...(code && { code }) }, islogin: false }
  },

  async authorize() {
    // Has to run before `cachedMember`, since it deletes an expired record. The phone is asked for
    // permission only if it returns false.
    if (checkLogin()) return { userInfo: cachedMember(), islogin: true }
    await (await platform()).authorise(routine.scopeUserInfo)
    return { islogin: false }
  },

  // `extra` is spread last, so a caller can replace any field, even `scope` or `code`.
  authUserInfo: (code: string, extra: Record<string, unknown> = {}) =>
    login({
      client_id: 'tavmo_mini',
      grant_type: 'wechat',
      scope: 'server',
      wechat_type: '2',
      code,
      tokenType: useRootStore().systemInfo.platform === 'ios' ? '5' : '6',
      routineCode: '',
      spreadPid: useShopStore().spread || 0,
      ...extra,
    }),
}
