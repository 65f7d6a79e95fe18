import { config } from '@/config'
import { plugin } from '@/platform/plugins'
import { useRootStore } from '@/store'

/** The live-scenes plug-in needs an id even for a guest. */
const guestId = 222

/** Tells the live-scenes plug-in who is watching, if the phone has it. */
export function announceViewer() {
  const settings = plugin('PLV-LiveScenesPlugin-ConfigModule')
  const { publicName, userInfo } = useRootStore()
  const { userId, avatar } = userInfo
  settings?.setViewerInfo({
    viewerId: userId || guestId,
    viewerName: publicName,
    viewerAvatar: avatar || `${config.cdnUrl}/static/images/me/icon_photo.png`,
  })
  settings?.setMarqueeConfig({ code: '' })
}
