import { plugin } from './plugins'
import { getStorage, setStorage } from './storage'
import { isAndroid, isIos, userAgent } from './system'

export interface SystemInfo {
  /** "ios", "android" or the name of another system. */
  platform: string
  model: string
  system: string
  deviceId: string
  appVersion: string
  appVersionCode: number
  windowWidth: number
  windowHeight: number
  windowBottom: number
  statusBarHeight: number
  navigationBarHeight: number
  iosApp: boolean
  isIosAppNone: boolean
}

let release = { name: '', code: 0 }

/** The start hands in the version of this build. */
export const setRelease = (given: typeof release) => void (release = given)

/** Layout values that pages use until the device has been asked. */
export const defaultSystemInfo = (): SystemInfo => ({
  platform: '',
  model: '',
  system: '',
  deviceId: '',
  appVersion: release.name,
  appVersionCode: release.code,
  windowWidth: 375,
  windowHeight: 667,
  windowBottom: 0,
  statusBarHeight: 20,
  navigationBarHeight: 48,
  iosApp: false,
  isIosAppNone: false,
})

/** What the device and its window are now. */
export function readSystemInfo() {
  const agent = userAgent()
  const version = { ...release, ...plugin('runtime')?.version() }
  const column = document.querySelector('#app')
  return {
    platform: isIos() ? 'ios' : isAndroid() ? 'android' : 'browser',
    model: modelOf(agent),
    system: systemOf(agent),
    ...named,
    deviceId: ownDeviceId(),
    appVersion: version.name,
    appVersionCode: version.code,
    windowWidth: column?.clientWidth || window.innerWidth,
    windowHeight: window.innerHeight,
    windowBottom: 0,
    statusBarHeight: safeAreaTop(),
  }
}

let named: { model?: string; system?: string } = {}

/** Chrome calls every phone "K" with Android 10, and names the real one only when asked. */
export async function askForModel() {
  const { model, platformVersion } =
    (await navigator.userAgentData?.getHighEntropyValues(['model', 'platformVersion'])) ?? {}
  if (isAndroid() && model && platformVersion)
    named = { model, system: `Android ${parseInt(platformVersion)}` }
}

/** What some browsers add behind the model: their web view, their services, their system. */
const addition = /^ *(wv|HMSCore.*|rv:.*|OpenHarmony.*)$/

/** A browser names the model last in its first brackets: "(Linux; Android 14; M2102 Build/UP1A)". */
function modelOf(agent: string) {
  const apple = /iPhone|iPad|iPod/.exec(agent)
  if (apple) return apple[0]
  const facts = /\(([^)]+)\)/.exec(agent)?.[1]?.split(';') ?? ['browser']
  return facts
    .findLast((fact) => !addition.test(fact))!
    .replace(/Build.*$/, '')
    .trim()
}

const systemOf = (agent: string) =>
  /((?:Android|OpenHarmony) [\d.]+|iPadOS|(?:iPhone )?OS [\d_]+|Windows NT [\d.]+|Mac OS X [\d_]+|Linux(?!.*Android))/.exec(
    agent,
  )?.[1] ?? ''

/** A browser does not name its device, so the first visit makes up an id. */
function ownDeviceId(): string {
  const known = getStorage<string>('deviceId')
  if (known) return known
  const made = Array.from(crypto.getRandomValues(new Uint8Array(12)), (byte) =>
    byte.toString(16).padStart(2, '0'),
  ).join('')
  setStorage('deviceId', made)
  return made
}

function safeAreaTop() {
  const probe = document.createElement('div')
  probe.style.paddingTop = 'env(safe-area-inset-top, 0px)'
  document.body.append(probe)
  const height = Number.parseFloat(getComputedStyle(probe).paddingTop) || 0
  probe.remove()
  return height
}

export const networkType = () => (navigator.onLine ? 'online' : 'none')
