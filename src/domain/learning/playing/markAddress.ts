import { config } from '@/config'
import { useRootStore } from '@/store'

/** The logo that the school puts on its videos. */
export const markAddress = () =>
  useRootStore().orgInfo.school_video_log || `${config.cdnUrl}/static/images/logo.png`
