import { hasVideo } from '@/domain/course/chapterTree'
import type { Chapter, PlayAddress } from '@/domain/course/chapter'
import { isSaved, savedDefinition, savedVideo } from '@/domain/download/savedVideos'
import type { VideoDefinition } from '@/domain/video/types'
import { toast } from '@/platform/feedback'
import { isThere } from '@/platform/files/openSaved'
import { plugin } from '@/platform/plugins'
import { memberCall, quiet } from '@/request/school/calls'
import { isGood } from '@/request/outcome/failure'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'

const getVideoUrls = memberCall<
  PlayAddress[],
  never,
  { userId?: Id; videoId: string; serviceProvider: '1' | '3' }
>('/api-pro/school/course/video/playUrls')

export interface ChapterSource {
  /** False means that it plays on the CC view. */
  isAliVideo: boolean
  videoUrl: string
  definitions: VideoDefinition[]
}

const labels: Record<string, string> = { FD: '流畅', LD: '标清', SD: '高清', HD: '超清' }

/**
 * Finds where a chapter's video plays from: the saved file, unless it has failed, or the school. If
 * it cannot be played, it shows the reason and changes nothing.
 */
export async function findSource(
  chapter: Chapter,
  { hasFileFailed = false } = {},
): Promise<ChapterSource | undefined> {
  const isAtCC = Boolean(chapter.ccVideoId && plugin('HD-CCView-CCDownload'))
  const videoId = isAtCC ? chapter.ccVideoId : chapter.videoId
  if (!hasVideo(chapter)) return refuse('该视频没有上传')
  const saved = !hasFileFailed && isSaved(chapter) && (await savedSource(chapter))
  if (saved) return saved
  if (isSaved(chapter) && !navigator.onLine) return refuse('离线视频找不到')
  if (!videoId) return refuse('当前版本不支持，请下载最新版本')

  const userId = useRootStore().uid
  const answer = await getVideoUrls({ userId, videoId, serviceProvider: isAtCC ? '3' : '1' }, quiet)
  if (!isGood(answer)) return undefined
  const addresses = answer.data ?? []
  const videoUrl = (addresses.find(({ definition }) => definition === 'SD') ?? addresses[0])
    ?.playURL
  // The CC view needs no address, only the video's id.
  if (!videoUrl && !isAtCC) return refuse('该视频没有上传')
  return {
    isAliVideo: !isAtCC,
    videoUrl: videoUrl ?? '',
    definitions: definitionsOf(addresses),
  }
}

/** A saved file plays on our own player, wherever it came from. Undefined if it is gone. */
async function savedSource(chapter: Chapter) {
  const playURL = savedVideo(chapter)?.videoPath
  if (!playURL || !(await isThere(playURL))) return undefined
  const definitions = definitionsOf([{ definition: savedDefinition, playURL }])
  return { isAliVideo: true, videoUrl: playURL, definitions }
}

const definitionsOf = (addresses: PlayAddress[]) =>
  addresses.flatMap(({ definition: value, playURL }) =>
    labels[value] ? { label: labels[value], value, playURL } : [],
  )

const refuse = (why: string) => void toast(why)
