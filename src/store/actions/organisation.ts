import { config } from '@/config'
import { httpRequest } from '@/platform/http'
import { toast } from '@/platform/feedback'
import { setStorage } from '@/platform/storage'
import { holdRequests } from '@/request/authWait'
import { getServerUrl, keepServerList } from '@/request/serverAddress'
import { requestShop } from '@/request/shop'
import { decryptAes } from '@/util/cipher'
import type { CCPlay, Id, MajorCategory, OrgInfo, Share } from '../types'
import type { ActionsFor, Found, RootStore } from './types'

interface Organisation {
  orgDeptId: Id
  childOrgId?: Id
  majors?: MajorCategory[]
  orgConfig?: OrgInfo
  zjAllYears?: (string | number)[]
}

type OrganisationAnswer = { code: number; msg?: string; data?: Organisation }

const organisationPath = '/api-pro/school/org/getOrgInfo'
const namePath = '/api-pro/school/org/getOrgInfoByName'
const serverListTimeout = 10_000

/** Two loads may answer in the wrong order: only the one started last counts. */
let lastLoad = 0

export const organisationActions: ActionsFor<
  'getOrgInfo' | 'getOrgName' | 'switchOrganisation' | 'loadServerUrls'
> = (store) => {
  async function load(
    path: string,
    data: Record<string, unknown>,
    apply: (found: Organisation) => void,
  ): Promise<Found> {
    const number = ++lastLoad
    const release = holdRequests()
    try {
      const { data: answer } = await httpRequest<OrganisationAnswer>({
        url: getServerUrl() + path,
        data,
      })
      if (answer.code !== 200 || !answer.data) return false
      if (number !== lastLoad) return true
      apply(answer.data)
    } catch (error) {
      console.info('The organisation could not be loaded', error)
      return undefined
    } finally {
      release()
    }
    void loadShare(store())
    return true
  }

  /** While another school is being entered, loading the present one would lead back to it. */
  let entering: Promise<Found> | undefined
  function enter(...given: Parameters<typeof load>) {
    const entry = load(...given).finally(() => {
      if (entering === entry) entering = undefined
    })
    entering = entry
    return entry
  }

  const callerOf = ({ orgDeptId, childOrgId, systemInfo }: RootStore) => ({
    deviceId: systemInfo.deviceId,
    userAgent: navigator.userAgent,
    childOrgId: childOrgId || '',
    orgDeptId: childOrgId || orgDeptId,
  })

  return {
    getOrgInfo(scanned) {
      if (entering && !scanned) return entering
      const asked = {
        ...callerOf(store()),
        ...(scanned && { orgDeptId: scanned, childOrgId: '' }),
        siteType: store().siteType,
      }
      return (scanned ? enter : load)(organisationPath, asked, (found) => {
        takeOrganisation(store(), found)
        store().setIsAuditHide(isUnderReview(found.orgConfig, store()) ? 1 : 0)
        if (store().childOrgId) store().setLockOrgId(found.orgDeptId)
        else if (scanned) store().setLockOrgId(scanned)
      })
    },

    async getOrgName(orgName: string) {
      const found = await enter(namePath, { ...callerOf(store()), orgName }, (organisation) => {
        takeOrganisation(store(), organisation)
        setStorage('isAuthing', false)
        // A lock on no school would turn every member of the new one away.
        if (store().childOrgId || store().lockOrgId) store().setLockOrgId(organisation.orgDeptId)
      })
      if (found === false) toast('请输入正确的网校平台名称！')
      return found
    },

    async switchOrganisation(orgDeptId: Id) {
      await enter(organisationPath, { orgDeptId, siteType: store().siteType }, (found) => {
        takeOrganisation(store(), found)
        if (found.orgDeptId == 200) return
        store().setLockOrgId(found.orgDeptId)
        console.info(`锁定机构：${found.orgDeptId}`)
      })
    },

    /** Fetches the servers to turn to when this one fails. The list stays enciphered. */
    async loadServerUrls() {
      try {
        const { statusCode, data } = await httpRequest<string>({
          url: config.serverListUrl,
          timeout: serverListTimeout,
        })
        if (statusCode === 200 && data) keepServerList(data)
      } catch (error) {
        console.info('The server list could not be loaded', error)
      }
    },
  }
}

function takeOrganisation(store: RootStore, found: Organisation) {
  const configuration = found.orgConfig ?? {}
  const accounts = videoAccounts(configuration)
  if (accounts) store.setCCPlay(accounts)
  store.setOrgDeptId(found.orgDeptId)
  store.setChildOrgId(found.childOrgId)
  store.setMajorDicts(withYears(found))
  store.setOrgInfo(configuration)
}

/** The children of a "gx" category are the years that the organisation names. */
function withYears({ majors = [], zjAllYears = [] }: Organisation): MajorCategory[] {
  const years = zjAllYears.map((year) => ({
    value: Number(year),
    label: String(year),
    children: [],
  }))
  return majors.map((category) =>
    category.code === 'gx' ? { ...category, children: years } : category,
  )
}

function videoAccounts({ ccLeaderAppId, ccOrgAppId, quoteId }: OrgInfo): CCPlay | undefined {
  const plain = (text?: string) => (text ? decryptAes(text, config.aesKey) : '')
  try {
    const secrets: (string | null)[] = quoteId ? JSON.parse(plain(quoteId)) : []
    return {
      ccLeaderAppId: plain(ccLeaderAppId),
      ccLeaderSecret: secrets[0] ?? null,
      ccOrgAppId: plain(ccOrgAppId),
      ccOrgSecret: secrets[1] ?? null,
    }
  } catch {
    return undefined
  }
}

const isUnderReview = (configuration: OrgInfo | undefined, { systemInfo }: RootStore) =>
  configuration?.isOrgShow === '0' && configuration.version == String(systemInfo.appVersionCode)

async function loadShare(store: RootStore) {
  const share = await requestShop.get<Partial<Share> & { img?: string }>('share').catch(() => null)
  if (share?.data) store.setShare(share.data)
}
