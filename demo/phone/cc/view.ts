/*
 * Lets the app drive a CC video through a plain video element and the app's own engine.
 * `createView` hands the finished `view` to the app, which then calls its methods, while the
 * engine's events go back through `on`. `setVideoPlayInfo` fetches the data into `found` and
 * `prepare` loads an address. Until the metadata arrives, `isPrepared` holds back playing, seeking
 * and reports of buffering.
 */
import { watch } from 'vue'
import { createVideoEngine } from '../../../src/domain/video/engine/videoEngine'
import type { CCView, CCViewEvents, MediaType } from '../../../src/platform/vendors/ccView'
import { browserLevels } from '../../../src/platform/screen/levels'
import { drawPicture } from './picture'
import { askForVideo, postBarrage, type CCVideo } from './service'

const labels = { LD: '标清', SD: '高清', HD: '超清' }

/** The view sends comments to the app this many seconds ahead. */
const ahead = 5

/** Replaces the view of the CC service. It plays with the app's own engine. */
export function createView(box: HTMLElement, on: CCViewEvents) {
  const { video, askForTap, save } = drawPicture(box)
  const life = new AbortController()
  let videoId = ''
  let found: CCVideo = { addresses: [], knowledgePoints: [], barrage: [] }
  let address = ''
  let mediaType: MediaType = 1
  let wantsPlay = false
  let isPrepared = false
  // The second up to which comments were already sent. A seek moves it to its target, so comments
  // after that point are sent again.
  let barrageUntil = 0

  // The end is exclusive, so where one point ends and the next starts, only the next matches.
  const knowledgeAt = (second: number) =>
    found.knowledgePoints.find(({ startTime, endTime }) => startTime <= second && second < endTime)

  const engine = createVideoEngine(video, {
    loadedmetadata() {
      isPrepared = true
      on.onPlayMode({ detail: { playmode: 0 } })
      on.onPrepared()
    },
    timeupdate: ({ currentTime }) => on.Knowledge({ detail: knowledgeAt(currentTime) }),
    buffered: (duration) => on.onBufferingUpdate({ detail: { duration } }),
    waiting: (isWaiting) => isPrepared && (isWaiting ? on.onBufferingStart : on.onBufferingEnd)(),
    ended: on.onCompletion,
    // `wantsPlay` is read at the tap, so a pause in the meantime wins. The signal removes the
    // listener on release.
    refused: () => askForTap(() => wantsPlay && engine.play(), life.signal),
    error: () => on.onPlayError('视频播放失败'),
  })
  const stopVolume = watch(() => browserLevels.Volume, engine.setVolume, { immediate: true })

  // Without an argument this reloads the current address, as a change of the media type does.
  function prepare(playURL = address) {
    address = playURL
    isPrepared = false
    engine.load(address, { autoplay: false })
  }

  function playAs(type: MediaType) {
    mediaType = type
    prepare()
  }

  function pause() {
    wantsPlay = false
    engine.pause()
  }

  const view: CCView = {
    setAutoPlay: (autoPlay) => (wantsPlay = autoPlay),
    async setVideoPlayInfo(info, done) {
      videoId = info.videoId
      isPrepared = false
      barrageUntil = 0
      engine.pause()
      // An error becomes a value, so that success and failure both pass the check below and both
      // call `done`.
      const answer = await askForVideo(info).catch((error: Error) => error)
      // After a release or a request for another video, this answer is out of date and is dropped
      // without calling `done`.
      if (life.signal.aborted || videoId !== info.videoId) return
      done()
      if (answer instanceof Error) return on.onPlayError(answer.message)
      found = answer
      // The first address is the default, so the service has to send at least one.
      prepare(found.addresses[0]!.playURL)
    },
    start() {
      wantsPlay = true
      if (isPrepared) engine.play()
    },
    pause,
    stop: pause,
    // Like the vendor's view, this ignores a seek until the video is ready.
    seekTo: (seconds) => isPrepared && engine.seek((barrageUntil = seconds)),
    setSpeed: engine.setRate,
    getCurrentPosition: (answer) => isPrepared && answer(video.currentTime),
    getDuration: (answer) => answer(video.duration),
    getMediaType: (answer) => answer(mediaType),
    getDefinitions: (answer) =>
      answer(
        found.addresses.map(({ definition, playURL }) => ({
          quality: playURL,
          desp: labels[definition],
        })),
      ),
    // `getDefinitions` gives out the address itself as `quality`, so it can be loaded directly.
    setDefinition: ({ quality }) => prepare(String(quality)),
    getScreenShot: (answer) =>
      save().then(
        () => answer(true),
        () => answer(false),
      ),
    postBarrageTime(seconds) {
      // `from` reads the old end before the second element overwrites it, so the spans join
      // without gap or overlap. From 0, a call at second 10 sends 0 to 15000 ms, and one at 11
      // sends 15000 to 16000.
      const [from, until] = [barrageUntil * 1000, (barrageUntil = seconds + ahead) * 1000]
      on.acceptBarrageEvent({
        detail: found.barrage.filter(({ pt = 0 }) => from <= pt && pt < until),
      })
    },
    sendBarrage: (item) =>
      postBarrage(videoId, item).then(on.sendBarrageSuccess, ({ message }: Error) =>
        on.sendBarrageError(message),
      ),
    release() {
      // This also makes `setVideoPlayInfo` ignore an answer that is still on its way.
      life.abort()
      stopVolume()
      engine.destroy()
    },

    getVideoSize: (answer) => answer(video),
    playModelChanged: (toAudio) => playAs(toAudio ? 2 : 1),

    changeAspectType: () => (video.style.objectFit = 'contain'),
    getVideoData: (answer) => answer({ ischange: true, videos: [1], radios: [2] }),
    changeMedia: (medium) => playAs(medium as MediaType),
    initBarrage: () => (barrageUntil = video.currentTime),
    setBarrageVideoId: (id) => (videoId = id),
    getKnowledgeData: (_, answer) => answer(knowledgeAt(video.currentTime)),
  }
  // Comes last, so the app can call any method at once.
  on.onCCViewInit(view)
}
