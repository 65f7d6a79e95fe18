/// <reference types="vite/client" />
// Brings the types of the UI kit's tags into templates.
import 'vant'

declare global {
  interface Navigator {
    /** Only in Chromium, and only with https. */
    userAgentData?: {
      getHighEntropyValues: (names: string[]) => Promise<Record<string, string | undefined>>
    }
  }
  interface ImportMetaEnv {
    readonly VITE_DEMO?: string
    readonly VITE_SERVER_URL?: string
    readonly VITE_TEST_SERVER_URL?: string
    readonly VITE_CDN_URL?: string
    readonly VITE_H5_URL?: string
    readonly VITE_SERVER_LIST_URL?: string
    readonly VITE_MOCK_URL?: string
    readonly VITE_SCHOOL_LOGO_URL?: string
    readonly VITE_LOCK_ORG_ID?: string
    readonly VITE_SITE_TYPE?: string
    readonly VITE_SERVER_KEY?: string
    readonly VITE_AES_KEY?: string
    readonly VITE_TRIAL_ACCOUNT?: string
    readonly VITE_TRIAL_PASSWORD?: string
    readonly VITE_OAUTH_SECRET?: string
    readonly VITE_APP_NAME: string
    readonly VITE_VERSION_CODE?: string
    readonly VITE_LIVE_PASSWORD?: string
    readonly VITE_LIVE_WATCH_URL?: string
    readonly VITE_SAMPLE_VIDEO_URL?: string
    readonly VITE_CERTIFICATE_MAJOR?: string
    readonly VITE_REPORT_BANNER_URL?: string
  }
}

// What every component takes, because its outermost element or its model does.
declare module 'vue' {
  interface ComponentCustomProps {
    modelModifiers?: { trim?: boolean }
    onClick?: (event: MouseEvent) => void
    onKeydown?: (event: KeyboardEvent) => void
    onPointerdown?: (event: PointerEvent) => void
    onStatechange?: (event: CustomEvent<{ code: number }>) => void
  }
}
