import type { PhonePlugins } from '../../../src/platform/phonePlugins'

/** Loads the code of the stand-in with the first video that needs it. */
export const ccVideo: PhonePlugins['HD-CCView-CCDownload'] = {
  createView: (box, on) =>
    import('./view').then(
      ({ createView }) => createView(box, on),
      () => on.onPlayError('播放器加载失败'),
    ),
}
