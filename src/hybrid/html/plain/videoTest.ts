/*
 * Plays the configured sample video, and shows a message if the engine reports an error.
 */
import { config } from '@/config'
import { createVideoEngine } from '@/domain/video/engine/videoEngine'
import { byId } from '@/hybrid/shared/dom'
import { message } from '@/hybrid/shared/message'

createVideoEngine(byId('video'), { error: () => message('无法播放该视频') }).load(
  config.sampleVideoUrl,
)
