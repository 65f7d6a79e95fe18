import type { LiveSdk } from './live/liveSdk'
import type { CCViewEvents } from './vendors/ccView'
import type { Level } from './screen/levels'
import type { Place } from './vendors/maps'
import type { SharePayload } from './pages/openPage'
import type { PaymentChannel, PaymentResult, UnfinishedPurchase } from './vendors/payment'
import type { ServiceChat } from './vendors/serviceChat'
import type { SharedLink, ShareScene } from './vendors/share'

/**
 * What only a phone and its vendors have. The phone's shell puts its plug-ins into
 * `window.phonePlugins` before the app starts; a browser has none.
 */
export interface PhonePlugins {
  oauth: {
    /** Resolves with the authorisation code of the phone's WeChat. */
    wechatCode(): Promise<string>
    appleSignIn(): Promise<AppleRecord>
    /** Apple sign-in works here although the system is not Apple's. */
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
    /** A payment that the learner gives up rejects with an error named "AbortError". */
    pay(channel: PaymentChannel, order: unknown): Promise<PaymentResult | undefined>
    /** Of the channel "appleiap": asks the store for products, which must precede paying for them. */
    requestOrder(productIds: string[]): Promise<void>
    /**
     * Of the channel "appleiap": has the store finish transactions that were left open, and resolves
     * with them. One without its receipt credits nobody.
     */
    restore(): Promise<UnfinishedPurchase[] | void>
  }
  /** Switched on, the phone shows no messages of the app. */
  pushSwitch: { isOn(): boolean; on(): void; off(): void }
  share: {
    send(scene: ShareScene, link: SharedLink): Promise<void>
    /** The phone's share menu asks here for what it shares. */
    answerMenu(ask: () => Partial<SharePayload> | undefined): void
  }
  maps: {
    show(place: Place): void
    /** Rejects when the learner picks nothing. */
    pick(): Promise<Place>
  }
  /** Throws where the phone's WeChat is too old for it. */
  serviceChat: { open(chat: ServiceChat): Promise<void> }
  scanner: { scan(): Promise<string> }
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
    /** Text that another program handed over when it opened the app. */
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
  /** That it is there says that the phone can play the CC service's videos. */
  'HD-CCView-CCDownload': {
    /** Draws a view into the box, and hands it over with `onCCViewInit`. */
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

/** Asks the app to open a page and go on at a position of its video. */
export interface ResumeRequest {
  page?: string
  currentPosition?: number
}

declare global {
  interface Window {
    phonePlugins?: Partial<PhonePlugins>
  }
}
