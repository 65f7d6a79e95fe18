import { reactive } from 'vue'
import type { VideoData } from '@/platform/vendors/ccView'
import { isIos } from '@/platform/system'
import { toast } from '@/platform/feedback'
import type { CallView } from './nativeView'

/** Whether the view plays the video or only its sound, and the shape of its picture. */
export function useMedia(call: CallView, beforeChange: () => void) {
  let iosPlayModeData: VideoData | undefined

  const media = reactive({
    isVideoMode: true,
    /** The other medium exists. */
    hasMediaMode: false,
    /** Android's view stretches the picture to fill its box. */
    aspectRatio: undefined as number | undefined,
    keepAspect() {
      if (isIos()) return call('changeAspectType')
      call('getVideoSize', ({ videoWidth, videoHeight }) => {
        media.aspectRatio = videoWidth / videoHeight || undefined
      })
    },
    prepared() {
      media.keepAspect()
      call('getMediaType', (type) => (media.isVideoMode = type !== 2))
      if (!isIos()) return
      call('getVideoData', (data) => {
        iosPlayModeData = data
        media.hasMediaMode = data.ischange
      })
    },
    change() {
      const toAudio = media.isVideoMode
      if (!media.hasMediaMode) return toast(`无${toAudio ? '音频' : '视频'}文件`)
      beforeChange()
      media.isVideoMode = !toAudio
      if (isIos()) call('changeMedia', iosPlayModeData?.[toAudio ? 'radios' : 'videos'][0])
      else call('playModelChanged', toAudio)
    },
  })
  return media
}
