import type { LiveSdk } from './live/liveSdk'
import type { CCViewEvents } from './vendors/ccView'
import type { Level } from './screen/levels'
import type { Place } from './vendors/maps'
import type { SharePayload } from './pages/openPage'
import type { PaymentChannel, PaymentResult, UnfinishedPurchase } from './vendors/payment'
import type { ServiceChat } from './vendors/serviceChat'
import type { SharedLink, ShareScene } from './vendors/share'

/**
 * What only a phone and its vendors can do. The phone's shell sets `window.phonePlugins` before the
 * app starts; a browser has none.
 */
export interface PhonePlugins {
  oauth: {
    /** Resolves with the authorisation code from the phone's WeChat. */
    wechatCode(): Promise<string>
    appleSignIn(): Promise<AppleRecord>
    /** Apple sign-in works although this is not an Apple system. */
    offersApple?: boolean
  }
  /** The account of the platform that the app runs in. */
  authorisation: {
    settings(): Promise<unknown>
    providers(service: 'oauth'): Promise<string[]>
    signIn(providers: string[] | false): Promise<{ code?: string }>
    profile(purpose: { lang: string; desc: string }): Promise<Record<string, unknown>>
    authorise(scope: string): Promise<void>
  }
  push: {
    clientId(): Promise<string>
    onMessage(kind: 'click' | 'receive', listener: (message: unknown) => void): void
  }
  payment: {
    channels(): Promise<PaymentChannel[]>
    /** Rejects with an error named "AbortError" when the learner cancels. */
    pay(channel: PaymentChannel, order: unknown): Promise<PaymentResult | undefined>
    /** For "appleiap": loads products from the store. It has to come before paying for them. */
    requestOrder(productIds: string[]): Promise<void>
    /**
     * For "appleiap": finishes open transactions and resolves with them. One without its receipt
     * cannot be credited to anybody.
     */
    restore(): Promise<UnfinishedPurchase[] | void>
  }
  /** While it is on, the phone shows no messages from the app. */
  pushSwitch: { isOn(): boolean; on(): void; off(): void }
  share: {
    send(scene: ShareScene, link: SharedLink): Promise<void>
    /** The phone's share menu calls this to learn what to share. */
    answerMenu(ask: () => Partial<SharePayload> | undefined): void
  }
  maps: {
    show(place: Place): void
    /** Rejects when the learner picks nothing. */
    pick(): Promise<Place>
  }
  /** Throws where the phone's WeChat is too old. */
  serviceChat: { open(chat: ServiceChat): Promise<void> }
  scanner: { scan(): Promise<string> }
  /**
   * A web view may use the clipboard only after a tap, but the phone's shell at any time. A phone
   * without a school reads it at every return to the app. An iPhone asks the learner each time, so
   * `read` should resolve with an empty text there if nothing has been copied since.
   */
  clipboard: { read(): Promise<string>; write(text: string): Promise<void> }
  /** Resolves once the phone's viewer has the file. */
  documents: { open(file: File): Promise<void> }
  ccsdk: LiveSdk
  'PLV-LiveScenesPlugin-ConfigModule': {
    setViewerInfo(viewer: {
      viewerId: string | number
      viewerName: string
      viewerAvatar: string
    }): void
    setMarqueeConfig(marquee: { code: string }): void
  }
  messages: { requestConsent(templateIds: string[]): Promise<void> }
  runtime: {
    /** The text that another program passed when it opened the app. */
    launchArguments(): string
    install(file: Blob, options: { force: boolean }): Promise<void>
    version(): { name: string; code: number }
    openAppSettings(): void
    quit(): void
  }
  screen: {
    lockOrientation(orientation: 'portrait-primary' | 'landscape-primary'): void
    unlockOrientation(): void
    setFullScreen(on: boolean): void
    /** While it is on, the phone neither dims its screen nor locks itself. Older shells lack it. */
    keepAwake?(on: boolean): void
    /** Android's system-UI visibility value of the main window. */
    setSystemUiVisibility(flags: number): void
  }
  /** The screen's brightness and the device's volume, from 0 to 1. */
  levels: {
    get(name: Level): Promise<number>
    set(name: Level, value: number): Promise<void>
  }
  album: { save(address: string): Promise<void> }
  globalEvent: { addEventListener(name: string, listener: (event: never) => void): void }
  /** Its mere presence says that the phone can play videos of the CC service. */
  'HD-CCView-CCDownload': {
    /** Draws a view into the box, and passes it to `onCCViewInit`. */
    createView(box: HTMLElement, events: CCViewEvents): void
  }
  'HD-CCView-EventCallBackModule': {
    registerBroadcast(listener: (record: ResumeRequest) => void): void
  }
  'HD-CCView-CCNetSpeedModule': Record<
    'initInternetSpeed' | 'speedStart' | 'speedEnd' | 'getNetSpeed',
    () => void
  >
}

export interface AppleRecord {
  openId?: string
  email?: string
  identityToken?: string
}

/** Asks the app to open a page and continue its video at a position. */
export interface ResumeRequest {
  page?: string
  currentPosition?: number
}

declare global {
  interface Window {
    phonePlugins?: Partial<PhonePlugins>
  }
}
