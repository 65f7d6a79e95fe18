/*
 * Replays browsers' event orders on a bare video element and checks that the engine reports each
 * end once, and as an end, not a pause.
 */
import { expect, test } from 'vitest'
import { createVideoEngine } from './videoEngine'

/** The events at the end of a video of 120 seconds, as different browsers send them. */
test.each([
  ['played to its end', 120, 'playing pause ended', ['play', 'ended']],
  ['paused in its last moment', 120, 'playing pause', ['play', 'ended']],
  ['set up at its end', 120, 'pause ended', ['ended']],
  ['paused shortly before', 119.9, 'playing pause', ['play', 'pause']],
])('A video that is %s', (_, currentTime, events, told) => {
  const video = document.createElement('video')
  const heard: string[] = []
  const hear = (name: string) => () => heard.push(name)
  createVideoEngine(video, { play: hear('play'), pause: hear('pause'), ended: hear('ended') })
  const state = { currentTime, duration: 120, ended: currentTime === 120, paused: false }
  // The getters read `state` live, so later changes to `paused` reach the engine.
  for (const name of Object.keys(state) as (keyof typeof state)[])
    Object.defineProperty(video, name, { get: () => state[name] })
  for (const name of events.split(' ')) {
    // This must precede the event, as the engine ignores `playing` while the element is paused.
    state.paused = name !== 'playing'
    video.dispatchEvent(new Event(name))
  }
  expect(heard).toEqual(told)
})
