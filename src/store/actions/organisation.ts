import { config } from '@/config'
import { toast } from '@/platform/feedback'
import { httpRequest } from '@/platform/http'
import { setStorage } from '@/platform/storage'
import { painted } from '@/platform/screen/painted'
import { holdRequests } from '@/request/road/hold'
import { timeout } from '@/request/road/patience'
import { keepServerList } from '@/request/road/serverAddress'
import { storedToken } from '@/request/signIn/presentMember'
import { logger } from '@/util/logger'
import { findOrganisation, type Organisation } from '../api/organisation'
import type { Id, Share } from '../types'
import { endInvitation, openInvitation, type Invitation } from './invitation'
import { leaveSchool } from './leaveSchool'
import { takeOrganisation } from './takeOrganisation'
import type { ActionsFor, Found, RootStore } from './types'

const log = logger('store/actions/organisation')

type Asked = Record<string, unknown>
interface Use {
  /** Stores the answer. */
  keep(found: Organisation): void
  /** Whether the answer is of use. */
  suits?(found: Organisation): boolean
}

export const organisationActions: ActionsFor<
  'getOrgInfo' | 'getOrgName' | 'switchOrganisation' | 'loadServerUrls'
> = (store) => {
  /** Two loads may answer in the wrong order, so only the last one counts. */
  let lastLoad = 0

  /** With `isAside`, other requests do not wait for the answer. */
  async function load(asked: Asked, { keep, suits }: Use, isAside = false): Promise<Found> {
    const release = isAside ? undefined : holdRequests()
    const number = ++lastLoad
    try {
      const found = await findOrganisation(asked)
      if (!found) return found
      if (number !== lastLoad) return true
      if (suits?.(found) === false) return false
      keep(found)
      void loadShare(store())
      return true
    } catch (error) {
      log.info('The organisation could not be loaded', error)
      release?.('silence')
      return undefined
    } finally {
      release?.()
    }
  }

  /**
   * Set while the phone changes to another school. Loading the present one would lead back to it.
   */
  let entering: Promise<Found> | undefined
  function enter(asked: Asked, { keep, suits = () => true }: Use) {
    const entry = load(asked, {
      suits: (found) => Boolean(found.orgDeptId) && suits(found),
      keep(found) {
        keep(found)
        endInvitation()
      },
    }).finally(() => {
      if (entering === entry) entering = undefined
    })
    entering = entry
    return entry
  }

  function take(found: Organisation) {
    takeOrganisation(store(), found)
    store().setIsAuditHide(store().isInReview ? 1 : 0)
    if (store().childOrgId && found.orgDeptId) store().setLockOrgId(found.orgDeptId)
  }

  const loadOwn = (isAside?: boolean) =>
    load({ ...callerOf(store()), siteType: store().siteType }, { keep: take }, isAside)

  const queryFor = (orgDeptId: Id) => ({
    ...callerOf(store()),
    orgDeptId,
    childOrgId: '',
    siteType: store().siteType,
  })
  function bind(orgDeptId: Id, found: Organisation) {
    take(found)
    if (!store().childOrgId) store().setLockOrgId(orgDeptId)
  }

  /**
   * The phone stays at its school if the service does not know the new one, or if somebody has
   * signed in before it answers.
   */
  async function follow({ orgDeptId, keepsMember }: Invitation) {
    const release = holdRequests()
    try {
      const found = await enter(queryFor(orgDeptId), {
        suits: () => Boolean(openInvitation()),
        keep(school) {
          leaveSchool(store(), { keepsMember })
          bind(orgDeptId, school)
        },
      })
      if (found !== false) return found
      endInvitation()
      return await loadOwn()
    } finally {
      release()
    }
  }

  return {
    getOrgInfo(scanned, isAside) {
      if (scanned) return enter(queryFor(scanned), { keep: (found) => bind(scanned, found) })
      const invitation = openInvitation()
      return entering ?? (invitation ? follow(invitation) : loadOwn(isAside))
    },

    async getOrgName(orgName: string) {
      function keep(organisation: Organisation) {
        takeOrganisation(store(), organisation)
        setStorage('isAuthing', false)
        // Without a new lock, no member of the new school could sign in.
        if (store().childOrgId || store().lockOrgId) store().setLockOrgId(organisation.orgDeptId)
      }
      const found = await enter({ ...callerOf(store()), orgName }, { keep })
      if (found === false) toast('请输入正确的网校平台名称！')
      return found
    },

    async switchOrganisation(orgDeptId, token) {
      const suits = () => !token || token === storedToken()
      function keep(found: Organisation) {
        takeOrganisation(store(), found)
        if (found.orgDeptId == 200) return
        store().setLockOrgId(found.orgDeptId)
        log.info(`锁定机构：${found.orgDeptId}`)
      }
      const release = holdRequests()
      const entry = enter({ orgDeptId, siteType: store().siteType }, { keep, suits })
      const number = lastLoad
      // The member belongs there in any case. The school's details come with its next load.
      if ((await entry) === undefined && number === lastLoad && suits())
        keep({ orgDeptId, childOrgId: store().childOrgId || undefined })
      release()
    },

    /** Loads the list of servers to use when this one fails. The list stays encrypted. */
    async loadServerUrls() {
      try {
        const { statusCode, data } = await httpRequest<string>({
          url: config.serverListUrl,
          timeout,
        })
        // The sign-in page of a network must not replace the list.
        if (statusCode === 200 && data && !/</.test(data)) keepServerList(data)
      } catch (error) {
        log.info('The server list could not be loaded', error)
      }
    },
  }
}

const callerOf = ({ orgDeptId, childOrgId, systemInfo }: RootStore) => ({
  deviceId: systemInfo.deviceId,
  userAgent: navigator.userAgent,
  childOrgId: childOrgId || '',
  orgDeptId: childOrgId || orgDeptId,
})

/**
 * This loads the code for the shop separately, so that the first file does not need it, and only
 * after the pages that waited for the school have sent their own requests.
 */
async function loadShare(store: RootStore) {
  await painted()
  const share = await import('@/request/shop/callShop')
    .then(({ callShop }) => callShop<Partial<Share> & { img?: string }>('getShare'))
    .catch(() => null)
  if (share?.data) store.setShare(share.data)
}
