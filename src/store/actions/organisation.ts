import { config } from '@/config'
import { toast } from '@/platform/feedback'
import { httpRequest } from '@/platform/http'
import { setStorage } from '@/platform/storage'
import { painted } from '@/platform/screen/painted'
import { holdRequests } from '@/request/road/hold'
import { timeout } from '@/request/road/patience'
import { keepServerList } from '@/request/road/serverAddress'
import { silent } from '@/request/school/calls'
import { storedToken } from '@/request/signIn/presentMember'
import { logger } from '@/util/logger'
import { findOrganisation } from '../api/organisation'
import type { NamedBy } from '../learnersSchool'
import { completeSelfStudyMajor } from '../selfStudyMajor'
import type { Id, Share } from '../types'
import { endInvitation, openInvitation, type Invitation } from './invitation'
import { endMembership } from './endMembership'
import { takeOrganisation } from './takeOrganisation'
import type { ActionsFor, Found, RootStore } from './types'

const log = logger('store/actions/organisation')

interface Question {
  asked: Record<string, unknown>
  namedBy: NamedBy
  /** Whether the answer still counts when it comes. */
  counts?(): boolean
  /** Whether the member belongs to the former school and has to leave with it. */
  endsSignIn?: boolean
  /** Other requests do not wait for the answer. */
  isAside?: boolean
}

export const organisationActions: ActionsFor<
  'getOrgInfo' | 'getOrgName' | 'switchOrganisation' | 'loadServerUrls'
> = (store) => {
  /** Two loads may answer in the wrong order, so only the last one counts. */
  let lastLoad = 0

  async function load({ asked, namedBy, counts, endsSignIn, isAside }: Question): Promise<Found> {
    const release = isAside ? undefined : holdRequests()
    const number = ++lastLoad
    try {
      const found = await findOrganisation(asked)
      if (!found) return found
      if (number !== lastLoad) return true
      if (counts?.() === false || (namedBy !== 'phone' && !found.orgDeptId)) return false
      // First, or the new school's majors would count as the member's.
      if (endsSignIn) endMembership(store())
      takeOrganisation(store(), found, namedBy)
      if (namedBy !== 'phone') endInvitation()
      void loadRest(store())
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
  function enter(question: Question) {
    const entry = load(question).finally(() => {
      if (entering === entry) entering = undefined
    })
    entering = entry
    return entry
  }

  const loadOwn = (isAside?: boolean) =>
    load({
      asked: { ...callerOf(store()), siteType: store().siteType },
      namedBy: 'phone',
      isAside,
    })

  const enterLinked = (orgDeptId: Id, more?: Partial<Question>) =>
    enter({
      asked: { ...callerOf(store()), orgDeptId, childOrgId: '', siteType: store().siteType },
      namedBy: 'link',
      ...more,
    })

  /**
   * The phone stays at its school if the service does not know the new one, or if somebody has
   * signed in before it answers.
   */
  async function follow({ orgDeptId, keepsMember }: Invitation) {
    const release = holdRequests()
    try {
      const found = await enterLinked(orgDeptId, {
        counts: () => Boolean(openInvitation()),
        endsSignIn: !keepsMember,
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
      if (scanned) return enterLinked(scanned)
      const invitation = openInvitation()
      return entering ?? (invitation ? follow(invitation) : loadOwn(isAside))
    },

    async getOrgName(orgName: string) {
      const found = await enter({ asked: { ...callerOf(store()), orgName }, namedBy: 'name' })
      if (found) setStorage('isAuthing', false)
      if (found === false) toast('请输入正确的网校平台名称！')
      return found
    },

    async switchOrganisation(orgDeptId, token) {
      const counts = () => !token || token === storedToken()
      const asked = { orgDeptId, siteType: store().siteType }
      const release = holdRequests()
      try {
        const entry = enter({ asked, namedBy: 'member', counts })
        const number = lastLoad
        // The member belongs there in any case. The school's details come with its next load.
        if ((await entry) === undefined && number === lastLoad && counts())
          takeOrganisation(store(), { orgDeptId, childOrgId: store().childOrgId }, 'member')
      } finally {
        release()
      }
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
 * What the school does not say about itself in the same answer. Pages that have waited for that send
 * their own requests first.
 */
async function loadRest(store: RootStore) {
  await painted()
  void completeSelfStudyMajor(store, { ...silent, noLogin: true })
  // The first file does not need the code for the shop.
  const share = await import('@/request/shop/callShop')
    .then(({ callShop }) => callShop<Partial<Share> & { img?: string }>('getShare'))
    .catch(() => null)
  if (share?.data) store.setShare(share.data)
}
