/*
 * Each row gives the slides as text, then the expected video and pictures. Only a first address
 * with a video ending becomes the video, and `main.png` steps in when no picture remains.
 */
import { expect, test } from 'vitest'
import { slidesOf } from './slides'

test.each([
  ['["a.MP4","b.jpg"]', 'a.MP4', ['b.jpg']],
  ['["a.mov"]', 'a.mov', ['main.png']],
  ['["mp4","b.jpg"]', undefined, ['mp4', 'b.jpg']],
  ['a.jpg,b.jpg', undefined, ['main.png']],
  ['{"a":1}', undefined, ['main.png']],
  ['[null,""]', undefined, ['main.png']],
  [null, undefined, ['main.png']],
])('The slides %s', (sliderImage, videoline, imgUrls) => {
  expect(slidesOf({ sliderImage, image: 'main.png' })).toEqual({ videoline, imgUrls })
})
