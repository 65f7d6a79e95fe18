import { saveImageToAlbum } from '../../../src/platform/files/media'

const name = '演示：CC 播放器'

/** A video element with a label that marks it as a stand-in. */
export function drawPicture(box: HTMLElement) {
  const video = document.createElement('video')
  video.style.cssText = 'display: block; width: 100%; height: 100%'
  const label = Object.assign(document.createElement('span'), { textContent: name })
  label.style.cssText = `position: absolute; right: 12px; bottom: 25%; padding: 0 6px;
    border: 1px dashed #9aa1b2; border-radius: 4px; color: #9aa1b2; font: 11px/1.7 sans-serif`
  box.append(video, label)

  return {
    video,
    /** A browser may need a tap before it plays sound. The vendor's view does not. */
    askForTap(tapped: () => void, signal: AbortSignal) {
      label.textContent = `${name} · 轻触屏幕开始`
      const answer = () => {
        label.textContent = name
        tapped()
      }
      addEventListener('pointerup', answer, { once: true, signal })
    },
    async save() {
      const { videoWidth: width, videoHeight: height } = video
      const canvas = Object.assign(document.createElement('canvas'), { width, height })
      canvas.getContext('2d')!.drawImage(video, 0, 0)
      const picture = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve))
      if (!picture) throw new Error('The video has no picture yet')
      await saveImageToAlbum(new File([picture], '截图.png', { type: picture.type }))
    },
  }
}
